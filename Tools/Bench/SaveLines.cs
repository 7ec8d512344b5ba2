/*
 * Measures how long a call of Autosave takes on a save filled with 5,000 entries. Save begins a
 * host on a temporary folder, gets the save manager through a small scene initialiser, fills it,
 * and then times Autosave alone. The wait for the finished save happens between the runs, outside
 * the measured time.
 */
using Engine;
using Halvik;
using Template;

namespace Bench;

internal static class SaveLines
{
    private const int Entries = 5000;

    /// <summary>How long the minute's save holds up a frame: 5,000 entries, 300 kB. The disk is written meanwhile.</summary>
    [Line("save_ms", "ms", Limit = 5)]
    private static double Save()
    {
        var folder = Directory.CreateTempSubdirectory("bench-save-").FullName;
        try
        {
            // The program has already begun a host, which must end before one with this data
            // folder can take its place.
            Host.End();
            Host.Begin(new HostOptions { DataFolder = folder });
            Host.Preferences.SetText("TemplateSaveGameManager_Contents", "{}");
            var start = new Start();
            Host.Scenes.Active.Place(new SceneObject("Start") { start });
            Host.Step(1 / 60.0);
            var save = start.SaveGameManager!;
            Fill(save);

            var saved = 0;
            save.HasSaved += _ => saved++;
            return Measure.Milliseconds(save.Autosave, between: () =>
            {
                // Steps without letting game time pass until HasSaved has raised the counter, so
                // that no run starts while the previous save is still under way.
                for (var before = saved; saved == before; Thread.Sleep(1))
                    Host.Step(0);
            }, runs: 60);
        }
        finally
        {
            // The host ends before the folder that it keeps its data in is deleted.
            Host.End();
            Directory.Delete(folder, recursive: true);
        }
    }

    private static void Fill(SaveGameManager save)
    {
        // The order of the tests decides the mix: 200 sets, 200 dictionaries, 1,000 doubles, 1,000
        // strings and 2,600 integers. Entry 25 is a set, 26 a dictionary, 27 a double, 28 a string
        // and 29 an integer.
        for (var i = 0; i < Entries; i++)
        {
            var key = $"IdleGameManager_IdleGameManager_Upgrade_{i}_Area_{i % 15}";
            // As in a game: mostly levels, some money and words, and a few lists.
            if (i % 25 == 0)
                save.SetHashSet(key, new HashSet<string> { "first", "second", $"{i}" });
            else if (i % 25 == 1)
                save.SetDictionary(key, new Dictionary<int, double> { [1] = i, [2] = i * .5 });
            else if (i % 5 == 2)
                save.SetDouble(key, i * 1234.5678);
            else if (i % 5 == 3)
                save.SetString(key, "Area_Jump");
            else
                save.SetInt(key, i);
        }
    }

    private class Start : SceneInitialiser
    {
        /// <summary>
        /// Null until OnInitialise has run; Save places the object and steps the host before it
        /// reads the property.
        /// </summary>
        private SaveGameManager? save;

        public override SaveGameManager? SaveGameManager => save;

        protected override void OnInitialise()
        {
            base.OnInitialise();
            save = AcquireManager<TemplateSaveGameManager>();
        }
    }
}
