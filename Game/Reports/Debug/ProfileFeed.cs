/*
 * Lists what the loaded scenes use, either textures, materials, meshes or unfilled needed fields,
 * according to the tab that is on. Enabling it or changing a tab only shows the busy sprite and
 * sets a countdown. FrameHook runs that down, then searches, sorts and puts the result into lines,
 * which the list's rows read by index through Fill. The lines stay as they were found until the
 * next search.
 */
using System.Reflection;
using System.Runtime.CompilerServices;
using Engine;

namespace Template;

/// <summary>Looks through everything that lives, and lists the largest first.</summary>
public sealed class ProfileFeed : ReportFeed
{
    private const int BytesOfPixel = 4, BytesOfCorner = sizeof(int);

    [Needed] public DebugProfileReport report = null!;

    private Line[] lines = [];
    /// <summary>
    /// Frames until the search, where 0 means that none is due. From 2, the first frame counts down
    /// to 1 and returns, and the second reaches 0 and searches.
    /// </summary>
    private int looksIn;

    protected override void StartHook()
    {
        // Whichever way a tab changes, the countdown starts over, so several changes before the
        // search lead to a single one.
        foreach (var tab in report.m_Tabs)
            tab.Changed += isOn => LookAgain();
    }

    protected override void EnableHook() => LookAgain();

    protected override void FrameHook()
    {
        // The search takes longer than a frame, so the player first sees that there is one.
        if (looksIn == 0 || --looksIn > 0)
            return;
        // With no tab on, FindIndex gives -1, which becomes 0, the textures.
        var chosen = Math.Max(Array.FindIndex(report.m_Tabs, tab => tab.isOn), 0);
        // The search is lazy and runs here, when the array is filled. Missing fields all have 0
        // bytes, so they end up ordered by name alone.
        lines = [.. Search(chosen).OrderByDescending(line => line.Bytes).ThenBy(line => line.Name, StringComparer.Ordinal)];
        var bytes = lines.Sum(line => line.Bytes);
        report.m_ReportInfoTMP!.text = bytes > 0 ? $"{lines.Length:N0}, together {Size(bytes)}" : $"{lines.Length:N0}";
        report.m_BusySprite!.Active = false;
        list.totalCount = lines.Length;
        list.ScrollTo(0);
        list.RefreshRows();
    }

    internal override void Fill(ReportEntry row, int index)
    {
        var line = lines[index];
        row.Init(null, line.Picture, line.Bytes > 0 ? $"{Size(line.Bytes)}  {line.Name}" : line.Name, report.m_ReportEntryBGColor, null);
    }

    private void LookAgain()
    {
        report.m_BusySprite!.Active = true;
        looksIn = 2;
    }

    // ---- What there is ----

    private static IEnumerable<Line> Search(int tab) => tab switch
    {
        0 => Textures().Select(static texture => new Line($"{texture.Name}, {texture.Width} x {texture.Height}", SizeOf(texture), texture.Pixels is null ? null : texture)),
        1 => Materials().GroupBy(static material => material).Select(static users => new Line($"{users.Key.Name}, used {users.Count():N0} times", users.Key.Textures.Values.Sum(SizeOf), null)),
        2 => Meshes().GroupBy(static mesh => mesh).Select(static users => new Line($"{(users.Key.Name.Length > 0 ? users.Key.Name : "without a name")}, {users.Key.Triangles.Count / 3:N0} triangles, used {users.Count():N0} times", SizeOf(users.Key), null)),
        _ => Missing().Select(static path => new Line(path, 0, null)),
    };

    private static IEnumerable<Texture> Textures()
    {
        var pictures = Host.Scenes.FindAll<Graphic>(inactive: true);
        var shown = pictures.Select(static picture => picture.MainTexture).Concat(pictures.OfType<Picture>().Select(static picture => picture.sprite?.Page.Texture));
        // Many graphics share a texture; Distinct keeps one of each, so that it counts once in the
        // total. OfType drops the nulls.
        return shown.Concat(Materials().SelectMany(static material => material.Textures.Values)).Concat(Host.Drawing.LightMaps).Concat(Host.Drawing.Cameras.Select(static camera => camera.target)).OfType<Texture>().Distinct();
    }

    /// <summary>
    /// Repeats stay in on purpose: Search groups equal materials and tells the size of each group
    /// as the number of uses. Meshes does the same.
    /// </summary>
    private static IEnumerable<Material> Materials() =>
        Host.Scenes.FindAll<MeshRenderer>(inactive: true).Select(static one => one.material).Concat(Host.Scenes.FindAll<Graphic>(inactive: true).Select(static one => one.material)).OfType<Material>();

    private static IEnumerable<Mesh> Meshes() => Host.Scenes.FindAll<MeshRenderer>(inactive: true).Select(static one => one.mesh).OfType<Mesh>();

    private static IEnumerable<string> Missing()
    {
        // Reflection runs once for each type, however many components share it.
        var needed = new Dictionary<Type, FieldInfo[]>();
        foreach (var part in Host.Scenes.FindAll<Component>(inactive: true))
        {
            if (!needed.TryGetValue(part.GetType(), out var fields))
                needed[part.GetType()] = fields = [.. part.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).Where(static field => field.IsDefined(typeof(NeededAttribute)))];
            foreach (var field in fields)
            {
                // What was destroyed is as missing as what was never there.
                if (field.GetValue(part).Live is null)
                    yield return $"{part.Path}: {field.Name}";
            }
        }
    }

    /// <summary>
    /// Reckoned from the dimensions alone, at four bytes a pixel: 1024 x 1024 gives 4,194,304
    /// bytes, shown as 4.0 MB. The cast comes first so that the product cannot overflow an int.
    /// </summary>
    private static long SizeOf(Texture texture) => (long)texture.Width * texture.Height * BytesOfPixel;
    private static long SizeOf(Mesh mesh) => (long)mesh.Vertices.Count * Unsafe.SizeOf<MeshVertex>() + (long)mesh.Triangles.Count * BytesOfCorner;
    private static string Size(long bytes) => bytes >= 1 << 20 ? $"{bytes / (double)(1 << 20):0.0} MB" : $"{bytes / 1024.0:0.0} kB";

    private sealed record Line(string Name, long Bytes, Texture? Picture);
}
