/*
 * Builds paths from texts and checks what joining, comparing and cutting them yields. The tests
 * share nothing and may run in any order. Backslashes become slashes and a lone dot adds nothing,
 * and the other tests rely on such texts to place a file below a folder, name a resource and form
 * an address.
 */
using Halvik.Helper;
using Halvik.Io.Path;

namespace Tests.Framework.Core.IO;

public class PathTests
{
    [Test]
    public void PathsJoinWithoutEmptyParts()
    {
        Assert.That(new RelativePath(@"boats\blue").pathString, Is.EqualTo("boats/blue"));
        Assert.That(new RelativePath("boats").AppendRelativePath(".").pathString, Is.EqualTo("boats"));
        Assert.That(new RelativePath(".").AppendRelativePath("blue").pathString, Is.EqualTo("blue"));
        Assert.Throws<ArgumentException>(() => _ = new SystemPath(""));
    }

    [Test]
    public void PathsKnowWhatLiesBelowThem()
    {
        var folder = new SystemPath("/Bay/Boats");
        var file = new SystemPath("/bay/boats/blue/sail.png");

        Assert.That(file.IsSubPath(folder), Is.True);
        Assert.That(folder.IsSubPath(folder), Is.False);
        // The folder differs from the file in letter case, yet the file counts as below it; what
        // remains starts after the folder's slash.
        Assert.That(folder.GetRelativePath(file).pathString, Is.EqualTo("blue/sail.png"));
        Assert.That((file.GetFilenameMinusExtension(), file.GetExtension()), Is.EqualTo(("sail", "png")));
    }

    [Test]
    public void TheInnermostResourcesFolderNamesAResource()
    {
        // The last Resources folder counts and the extension goes, which leaves icon and not
        // ui/Resources/icon.
        Assert.That(ResourcesPath.Manipulator.GetAsString(new ResourcesPath("Assets/Resources/ui/Resources/icon.png")), Is.EqualTo("icon"));
        Assert.That(ResourcesPath.Manipulator.GetAsString(new ResourcesPath("Resources/Configuration/AppConfig.asset")), Is.EqualTo("Configuration/AppConfig"));
        Assert.Throws<InvalidOperationException>(() => ResourcesPath.Manipulator.GetAsString(new ResourcesPath("Assets/icon.png")));
    }

    [Test]
    public void AddressesOfFilesEscapeSpaces() =>
        Assert.That(FilenameHelper.GetFileUrl(new SystemPath("/bay/my boat+1.png")), Is.EqualTo("file:///bay/my%20boat%2B1.png"));
}
