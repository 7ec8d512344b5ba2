/*
 * Checks that a log file whose writes fail does not keep messages from whoever listened before it.
 */
using Desktop;

namespace Tests.Desktop;

public class LogFileTests : HostTest
{
    [Test]
    public void AFullDiskSilencesTheFileButNeitherTheTerminalNorTheGame()
    {
        var heard = new List<string>();
        Host.Log.Handler = (_, text) => heard.Add(text);
        Host.Faults.Output = heard.Add;
        // Linux answers each write to this device with "no space left". Both listeners are set
        // beforehand, so Listen finds them in place.
        using (var log = new LogFile(new FileStream("/dev/full", FileMode.Open, FileAccess.Write)))
        {
            log.Listen();
            Host.Log.Warning("The bus is late.");
            Host.Faults.Output("The bus is gone.");
        }
        Assert.That(heard, Is.EqualTo(["The bus is late.", "The bus is gone."]));
    }
}
