namespace Halvik;

/// <summary>Tells authoring tools to duplicate a folder along with its object.</summary>
public class DirectoryDuplicator : HostBehaviour
{
    public bool duplicateSelf;
}
