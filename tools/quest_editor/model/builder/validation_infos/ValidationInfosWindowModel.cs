namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Manages the window that shows the errors or warnings of a quest one by one.</summary>
public interface IValidationInfosWindowModel
{
    /// <summary>The errors or warnings to show. Listeners are notified each time the window opens, even if the list is the same.</summary>
    IReadOnlyModelItem<IReadOnlyList<IValidationInfo>?> CurrentInfos { get; }

    IReadOnlyModelItem<string?> Label { get; }

    void ShowErrors(ushort id);
    void ShowWarnings(ushort id);
    void Close();
}

public sealed class ValidationInfosWindowModel(IValidationInfosModel validationInfos, INestedStateMachine stateMachine)
    : IValidationInfosWindowModel
{
    private readonly ModelItemWithoutCheck<IReadOnlyList<IValidationInfo>?> currentInfos = new(null);
    private readonly ModelItem<string?> label = new(null);

    public IReadOnlyModelItem<IReadOnlyList<IValidationInfo>?> CurrentInfos => currentInfos;

    public IReadOnlyModelItem<string?> Label => label;

    public void ShowErrors(ushort id) => Show(validationInfos.GetQuestErrors(id), "Validation errors");

    public void ShowWarnings(ushort id) => Show(validationInfos.GetQuestWarnings(id), "Warnings");

    public void Close() => stateMachine.Event(ClosableState.CloseButton);

    private void Show(IReadOnlyList<IValidationInfo> infos, string title)
    {
        stateMachine.Event(EditorEntryState.ValidationInfos);
        currentInfos.Set(infos);
        label.Set(title);
    }
}
