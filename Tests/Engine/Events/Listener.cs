/*
 * Records pointer events as short words, so that a test can compare a whole story as one string.
 * The engine calls the handlers, each of which adds a word to Heard, and Story joins them in
 * order. Listener also passes each word to onNews, where a test can disturb the scene in
 * mid-event.
 */
namespace Tests.Engine.Events;

/// <summary>Notes down what it hears, and acts when told to.</summary>
internal class Listener : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick
{
    public Action<string>? onNews;
    public readonly List<string> Heard = [];

    public string Story => string.Join(", ", Heard);

    public void OnPointerEnter(Pointer pointer) => Hear("enter");
    public void OnPointerExit(Pointer pointer) => Hear("exit");
    public void OnPointerDown(Pointer pointer) => Hear("down");
    public void OnPointerUp(Pointer pointer) => Hear("up");
    public void OnPointerClick(Pointer pointer) => Hear("click");

    /// <summary>
    /// The word is noted before the callback runs, so it stays in the story even when onNews throws
    /// or destroys the object.
    /// </summary>
    protected void Hear(string news)
    {
        Heard.Add(news);
        onNews?.Invoke(news);
    }
}

/// <summary>The same for something that can be dragged, such as a list.</summary>
internal class DragListener : Component, IPointerDrag
{
    public bool refuses;
    public readonly List<string> Heard = [];

    public string Story => string.Join(", ", Heard);

    public bool TakesDrag(Pointer pointer) => !refuses;
    public void OnBeginDrag(Pointer pointer) => Heard.Add("begin");
    public void OnDrag(Pointer pointer) => Heard.Add("drag");
    public void OnEndDrag(Pointer pointer) => Heard.Add("end");
}
