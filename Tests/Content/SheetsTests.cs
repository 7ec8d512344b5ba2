using Content;
using Halvik.DataManagement;

namespace Tests.Content;

/// <summary>The content check: a wrong cell in any sheet of the game fails here, by sheet, row and column.</summary>
public class SheetsTests : HostTest
{
    [Test]
    public void EverySheetOfTheGameIsInOrder()
    {
        GameData.Register();
        SceneBook.Register();
        SampleBook.Register(static _ => { });

        var problems = SheetCheck.Run(DesignSheets.Folder, except: GetType().Assembly);

        foreach (var warning in problems.Where(problem => problem.IsWarning))
            TestContext.Out.WriteLine("Warning: " + warning);
        var mistakes = string.Join(Environment.NewLine, problems.Where(problem => !problem.IsWarning));
        Assert.That(mistakes, Is.Empty, mistakes);
    }
}
