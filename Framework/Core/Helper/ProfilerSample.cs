namespace Halvik;

/// <summary>Marks a stretch of work for a profiler. None is attached, so this costs nothing.</summary>
public readonly struct ProfilerSample(string name)
{
    public readonly string name = name;

    public void BeginSample()
    {
    }

    public void EndSample()
    {
    }
}

/// <summary>Samples named after a type and a suffix.</summary>
public class ProfilerSampleGroup(string suffix)
{
    public readonly string suffix = suffix;

    public void BeginSample(Type type)
    {
    }

    public void EndSample()
    {
    }
}
