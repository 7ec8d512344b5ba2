namespace Halvik.Ui;

/// <summary>Says which kinds of node may stand in a field.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class UiDataStorageNodeFilterAttribute(params Type[] filterTypeList) : PropertyAttribute
{
    public Type[] TypeList => filterTypeList;
}
