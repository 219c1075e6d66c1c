/*
 * Edits the settings of the open quest. The values belong to the editor model, whose items are
 * returned directly. Every setter goes through Change, which drops the edit while the panel takes
 * no input. The setters for title, description and location first pass through ChangeLog, which
 * also requires that the quest appears in the log.
 */
namespace Brassfold.Cinderlot.ViewModel.Quests.Builder.Inspector;

public interface IQuestViewModel : IInteractableViewModel
{
    IReadOnlyModelItem<ushort> Id { get; }
    IReadOnlyModelItem<string?> Name { get; }
    IReadOnlyModelItem<bool> AppearInLog { get; }
    IReadOnlyModelItem<string?> TitleKey { get; }
    IReadOnlyModelItem<string?> DescriptionKey { get; }
    IReadOnlyModelItem<string?> LocationKey { get; }

    void SetName(string name);
    void SetAppearInLog(bool appear);
    void SetTitleKey(string key);
    void SetDescriptionKey(string key);
    void SetLocationKey(string key);
}

/// <summary>Edits the name of the open quest and its texts in the quest log.</summary>
public sealed class QuestViewModel(IReadOnlyNestedStateMachine stateMachine, Editing.IEditor editor)
    : NestedStateMachineViewModel<Editing.IEditorEntryState>(stateMachine), IQuestViewModel
{
    public IReadOnlyModelItem<ushort> Id => editor.Id;
    public IReadOnlyModelItem<string?> Name => editor.Name;
    public IReadOnlyModelItem<bool> AppearInLog => editor.AppearInLog;
    public IReadOnlyModelItem<string?> TitleKey => editor.TitleKey;
    public IReadOnlyModelItem<string?> DescriptionKey => editor.DescriptionKey;
    public IReadOnlyModelItem<string?> LocationKey => editor.LocationKey;

    public void SetName(string name) => Change(() => editor.SetName(name));

    /// <summary>
    /// Does not touch the three keys. While the value is false, they can still be read but not set.
    /// </summary>
    public void SetAppearInLog(bool appear) => Change(() => editor.SetAppearInLog(appear));

    public void SetTitleKey(string key) => ChangeLog("title", () => editor.SetTitleKey(key));

    public void SetDescriptionKey(string key) => ChangeLog("description", () => editor.SetDescriptionKey(key));

    public void SetLocationKey(string key) => ChangeLog("location", () => editor.SetLocationKey(key));

    /// <summary>
    /// The check is inside the delegate and thus runs after the one for input. Without input, the
    /// call does nothing, even if the quest is not in the log; with input and AppearInLog false,
    /// SetTitleKey throws and the key stays unchanged.
    /// </summary>
    private void ChangeLog(string what, Action change) => Change(() =>
    {
        if (!AppearInLog.Value) throw new InvalidOperationException($"Cannot set {what} key. Appear in log set to false");
        change();
    });

    /// <summary>
    /// Ignores the edit silently when input is not taken, so callers get no sign that nothing has
    /// changed.
    /// </summary>
    private void Change(Action change)
    {
        if (this.TakesInput()) change();
    }
}
