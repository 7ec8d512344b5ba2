using Halvik.Reflection;

namespace Halvik.Helper;

/// <summary>Keeps the answer to each question about a class, so that it is worked out once.</summary>
public static class AttributeHelper
{
    private static readonly Dictionary<IReflectionTypeQuery, IReflectionTypeResult> reflectionTypeResultsByQuery = [];

    public static IReflectionTypeResult GetReflectionTypeResult(IReflectionTypeQuery query)
    {
        if (!reflectionTypeResultsByQuery.TryGetValue(query, out var result))
            reflectionTypeResultsByQuery[query] = result = query.result;
        return result;
    }
}
