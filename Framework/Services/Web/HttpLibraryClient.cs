#pragma warning disable RS0030 // The one place that makes the library's clients: each sends through a WebDoor.
using Engine;
using RestSharp;

namespace Halvik.Networking;

/// <summary>Speaks http through RestSharp, with one address. It ends with its manager's scene or when it is released, and its requests with it.</summary>
public partial class HttpLibraryClient : ManagedObject<RestManager>, RestManager.IClient
{
    private const int UsualMilliseconds = 30_000;

    private readonly Uri baseUrl;
    private readonly List<Request> requestList = [];
    private readonly Dictionary<string, HttpLibrarySerialiser> readers = new(StringComparer.OrdinalIgnoreCase);
    private RestClient library;
    private int libraryMilliseconds = UsualMilliseconds;
    private int milliseconds;
    private int readWriteMilliseconds;

    public HttpLibraryClient(string url)
    {
        baseUrl = new Uri(url, UriKind.Absolute);
        library = MakeLibrary(libraryMilliseconds);
    }

    public float Timeout
    {
        get => MillisecondsToSeconds(milliseconds);
        set => milliseconds = SecondsToMilliseconds(value);
    }

    public float ReadWriteTimeout
    {
        get => MillisecondsToSeconds(readWriteMilliseconds);
        set => readWriteMilliseconds = SecondsToMilliseconds(value);
    }

    public RestManager.IRequest CreateRequest(RestManager.RequestMethod method) => Create(new RestRequest(), method);

    public RestManager.IRequest CreateRequest(string resource, RestManager.RequestMethod method) => Create(new RestRequest(resource), method);

    public void AddResponseSerialiser(RestManager.ISerialiser serialiser)
    {
        foreach (var contentType in serialiser.ReponseContentTypeList)
            readers[contentType] = new HttpLibrarySerialiser(serialiser);
    }

    public void Release() => Manager!.ReleaseManagedObject(this);

    public override void OnShutdown()
    {
        CancelAllRequests();
        base.OnShutdown();
    }

    private Request Create(RestRequest request, RestManager.RequestMethod method)
    {
        request.Method = ConvertMethod(method);
        RefuseOtherHosts(request);
        var created = new Request(request, this);
        requestList.Add(created);
        return created;
    }

    private void RequestComplete(Request request) => requestList.Remove(request);

    private void CancelAllRequests()
    {
        // A cancelled request leaves the list at once, and its owner may cancel others.
        var all = requestList.ToArray();
        foreach (var request in all)
            request.Abort();
        foreach (var request in all)
        {
            try
            {
                request.Cancel();
            }
            catch (Exception exception)
            {
                Host.Faults.Report(exception, nameof(HttpLibraryClient), "cancelling a request");
            }
        }
    }

    /// <summary>A path that is a whole address would take all headers to another host.</summary>
    private void RefuseOtherHosts(RestRequest request)
    {
        var address = library.BuildUri(request);
        if (address.Scheme != baseUrl.Scheme || address.Authority != baseUrl.Authority || request.Resource.StartsWith("//", StringComparison.Ordinal))
            throw new ArgumentException($"A request to {baseUrl.Authority} may not lead elsewhere. Give a path below its address.");
    }

    /// <summary>A WebDoor has one time limit for good, so another limit needs a new client.</summary>
    private RestClient LibraryFor(int limit)
    {
        if (limit != libraryMilliseconds)
            (library, libraryMilliseconds) = (MakeLibrary(limit), limit);
        return library;
    }

    private RestClient MakeLibrary(int limit) => new(new WebDoor(limit / 1000.0).MakeClient(), new RestClientOptions(baseUrl)
    {
        Timeout = System.Threading.Timeout.InfiniteTimeSpan,
        FollowRedirects = false,
        AutomaticDecompression = System.Net.DecompressionMethods.None,
        // Whatever the far side says, it has answered: what a 404 means is up to whoever asked.
        SetErrorExceptionOnUnsuccessfulStatusCode = false,
        CalculateResponseStatus = static _ => ResponseStatus.Completed,
    });

    private HttpLibrarySerialiser ReaderFor(string? contentType)
    {
        var type = contentType?.Split(';')[0].Trim() ?? "";
        if (readers.TryGetValue(type, out var reader) || type.IndexOf('+') is var plus and >= 0 && readers.TryGetValue("*" + type[plus..], out reader))
            return reader;
        return new HttpLibrarySerialiser(type.EndsWith("xml", StringComparison.OrdinalIgnoreCase) ? new PlainXml() : new PlainJson());
    }

    private static Method ConvertMethod(RestManager.RequestMethod method) => Enum.Parse<Method>(method.ToString());

    private static int SecondsToMilliseconds(float seconds) => (int)Math.Clamp(seconds * 1000.0, 0, int.MaxValue);

    private static float MillisecondsToSeconds(int milliseconds) => milliseconds / 1000f;
}
