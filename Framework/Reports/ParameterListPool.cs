/*
 * Lends out parameter lists and takes them back, so that reports need not allocate one each time.
 * The lock guards only the stack; a list on loan belongs to its borrower until FreeItem.
 */
namespace Brivant.Analytics;

public interface IParameterListPool
{
    void FreeItem(List<NameValue> instance);
    List<NameValue> Get(NameValue value1, NameValue value2);
}

/// <summary>Lists of parameters, used again and again, from any thread.</summary>
public class ParameterListPool : IParameterListPool
{
    private readonly Stack<List<NameValue>> instances = new();

    public virtual List<NameValue> GetItem()
    {
        lock (instances)
            return instances.TryPop(out var list) ? list : new List<NameValue>(8);
    }

    public List<NameValue> Get(NameValue value1, NameValue value2)
    {
        var list = GetItem();
        list.Add(value1);
        list.Add(value2);
        return list;
    }

    public void FreeItem(List<NameValue> instance)
    {
        // Emptied before the push, since another thread may pop it right after.
        instance.Clear();
        lock (instances)
            instances.Push(instance);
    }
}
