namespace Halvik;

/// <summary>Why something did not work, handed to whoever asked for it.</summary>
public interface IError
{
    /// <summary>Called when nobody else takes care of the failure.</summary>
    void Log();
}
