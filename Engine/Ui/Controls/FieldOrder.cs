namespace Engine;

/// <summary>Tab moves on to the next field that can be used, Shift and Tab back.</summary>
public class FieldOrder : Component
{
    public TextField[] fields = [];

    protected override void FrameHook()
    {
        if (!Host.Input.WentDownInField(InputKey.Tab) || fields.Length == 0)
            return;
        var at = Array.FindIndex(fields, field => field.IsEditing);
        var step = Host.Input.Shift ? -1 : 1;
        for (var i = 1; i <= fields.Length; i++)
        {
            var next = fields[((at < 0 && step < 0 ? 0 : at) + i * step + fields.Length * 2) % fields.Length];
            if (next.Live is not { ActiveAndEnabled: true, IsInteractable: true } usable)
                continue;
            usable.Edit();
            return;
        }
    }
}
