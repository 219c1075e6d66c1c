using Brassfold.Cinderlot.ViewModel.Developer;

namespace Brassfold.Common.View;

/// <summary>
/// A field that lists the options which contain the typed text. After a selection, it shows the selected option and a button that removes
/// it.
/// </summary>
public sealed class ToolPickView : BaseBindableBehaviour
{
    private readonly List<Button> rows = [];
    private InputField inputField = null!;
    private Button optionTemplate = null!;
    private SceneObject choice = null!;
    private Button chosenRow = null!;
    private TextLabel chosenText = null!;
    private Button clearButton = null!;

    public void Show(IToolPick pick)
    {
        inputField.OnValueChanged.Add(pick.Type);
        clearButton.OnClick.Add(pick.Clear);
        clearButton.OnClick.Add(inputField.Select);
        chosenRow.IsChosen = true;

        // Not cached, because an inactive view receives no cached changes. This view is inactive until there are options.
        Bind(pick.IsOpen, Begin, cached: false);
        Bind(pick.SearchText, inputField.SetSilently);
        Bind(pick.Chosen, ShowChoice);
        Bind(pick.Options, texts => ShowOptions(texts, pick));
    }

    private void Begin(bool isOpen)
    {
        Owner.SetActive(isOpen);
        if (isOpen) inputField.Select();
    }

    private void ShowOptions(IReadOnlyList<string> texts, IToolPick pick)
    {
        // The options are the same after an item is created. Keep their rows, because the game ignores a quick second click on a new row.
        if (texts.SequenceEqual(rows.Select(row => row.GetInChildren<TextLabel>()!.Text))) return;

        rows.DestroyAll();
        foreach ((int index, string text) in texts.Index())
        {
            Button row = optionTemplate.Clone();
            row.GetInChildren<TextLabel>()!.Text = text;
            row.OnClick.Add(() => pick.Choose(index));
            rows.Add(row);
        }
    }

    private void ShowChoice(string? text)
    {
        choice.SetActive(text is not null);
        inputField.Owner.SetActive(text is null);
        chosenText.Text = text ?? "";
    }
}
