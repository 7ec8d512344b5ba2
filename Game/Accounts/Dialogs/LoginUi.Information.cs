/*
 * Shows the player's log-in state and ID as rows of title and value while the block is up.
 * ShowInformation activates the block, adds the fixed rows and starts a routine that keeps calling
 * Information.Refresh; HideInformation undoes all of it. The handle from AddHandle is held
 * meanwhile and doubles as the mark that the block is showing. Rows that come from AddFieldList
 * are thrown away and built again on each refresh, while the others stay and are refreshed in
 * place.
 */
using System.Collections;
using Engine;

namespace Template;

/// <summary>The block of facts for whoever builds the game.</summary>
public partial class LoginUi
{
    private const double RefreshSeconds = 1;

    private IDisposable? informationHandle;
    private Routine? refreshing;

    public bool ShowingInformation => informationHandle is not null;

    public void ShowInformation()
    {
        if (information is not { } block || ShowingInformation)
            return;
        informationHandle = AddHandle();
        block.SetActive(true);
        block.AddField("Logged In", () => $"{Manager.LoggedIn}");
        block.AddField("ID", () => Manager.Id);
        refreshing = Run(Refresh(block));
    }

    public void HideInformation()
    {
        if (informationHandle is not { } handle)
            return;
        information!.SetActive(false);
        refreshing!.Stop();
        // Emptied before the handle is disposed, so ShowingInformation is already false for
        // whatever the disposal sets off.
        informationHandle = null;
        handle.Dispose();
    }

    private static IEnumerator Refresh(Information block)
    {
        while (true)
        {
            block.Refresh();
            yield return RefreshSeconds;
        }
    }

    /// <summary>Titles and values, one below the other.</summary>
    public class Information : Element
    {
        /// <summary>The others are its copies.</summary>
        public LoginUiInformationField? field;

        public List<LoginUiInformationField> FieldList { get; } = [];

        /// <summary>The fields that each list has brought.</summary>
        public Dictionary<Func<IReadOnlyList<(string, string)>>, List<LoginUiInformationField>> ListFunctionMap { get; } = [];

        /// <summary>
        /// Copies the template to the same parent. The copy has to be activated by itself, because
        /// Activate has hidden the template.
        /// </summary>
        public LoginUiInformationField AddField(string title, Func<string>? bodyFunction)
        {
            var template = field!;
            var added = template.Copy();
            added.Object.MoveTo(template.Object.Parent!, keepWorld: false);
            FieldList.Add(added);
            added.Initialise(title, bodyFunction);
            added.SetActive(true);
            return added;
        }

        /// <summary>
        /// Its rows first appear with the next Refresh. Adding an equal function twice throws, as
        /// it is the key.
        /// </summary>
        public void AddFieldList(Func<IReadOnlyList<(string, string)>> listFunction) => ListFunctionMap.Add(listFunction, []);

        public void Refresh()
        {
            foreach (var (listFunction, fields) in ListFunctionMap)
            {
                // Old rows must leave FieldList as well, or the loop below would refresh destroyed
                // ones.
                foreach (var old in fields)
                {
                    old.Object.Destroy();
                    FieldList.Remove(old);
                }
                fields.Clear();
                foreach (var (title, value) in listFunction())
                    fields.Add(AddField(title, () => value));
            }
            foreach (var shown in FieldList)
                shown.Refresh();
        }

        protected override void Activate() => field.Live?.SetActive(false);

        protected override void Deactivate()
        {
            foreach (var shown in FieldList)
                shown.Live?.Object.Destroy();
            FieldList.Clear();
            ListFunctionMap.Clear();
        }
    }
}
