using System.Reflection;

namespace Engine;

/// <summary>
/// A call kept in a tree, such as what a button does. In a copied tree it calls the copied part.
/// Write <c>Press.To(cell, c => c.Buy())</c>.
/// </summary>
public abstract class Press
{
    private protected Press()
    {
    }

    public abstract void Call();

    internal abstract Press For(Copies copies);

    public static Press To<T>(T part, Action<T> call) where T : EngineObject
    {
        // A captured variable would go on pointing at the template's things after copying.
        if (call.Target is { } closure && closure.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).Length > 0)
            throw new ArgumentException("A stored press cannot capture variables. Use only what is passed to it: Press.To(cell, c => c.Buy()).");
        return new PressTo<T>(part, call);
    }

    private sealed class PressTo<T>(T part, Action<T> call) : Press where T : EngineObject
    {
        public override void Call()
        {
            if (part != null)
                call(part);
        }

        internal override Press For(Copies copies) => new PressTo<T>(copies.Of(part)!, call);
    }
}
