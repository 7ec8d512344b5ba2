/*
 * Checks that a program is looked for in the absolute folders of PATH and must be executable.
 */
using System.ComponentModel;

namespace Tests.Engine.Device;

[Platform("Linux"), System.Runtime.Versioning.SupportedOSPlatform("linux")]
public class SystemProgramsTests : HostTest
{
    [Test]
    public void OnlyAbsoluteFoldersAreLookedThrough()
    {
        var (path, current) = (Environment.GetEnvironmentVariable("PATH"), Environment.CurrentDirectory);
        var program = Path.Combine(DataFolder, "opener");
        File.WriteAllText(program, "");
        try
        {
            // The program lies in the current folder, so "." or an empty entry would find it if
            // relative entries counted.
            Environment.CurrentDirectory = DataFolder;
            Environment.SetEnvironmentVariable("PATH", $".::/nowhere:{DataFolder}");
            Assert.That(() => SystemPrograms.Find("opener"), Throws.InstanceOf<Win32Exception>(), "Nobody may run it.");
            // The file was written without the right to execute, hence the failure before this
            // line.
            File.SetUnixFileMode(program, UnixFileMode.UserRead | UnixFileMode.UserExecute);
            Assert.That(SystemPrograms.Find("opener"), Is.EqualTo(program));
            Environment.SetEnvironmentVariable("PATH", ".:");
            Assert.That(() => SystemPrograms.Find("opener"), Throws.InstanceOf<Win32Exception>());
        }
        finally
        {
            // Both settings belong to the whole process and would otherwise leak into other tests.
            Environment.SetEnvironmentVariable("PATH", path);
            Environment.CurrentDirectory = current;
        }
    }
}
