/*
 * Connects the panel to the quest view-model once, at injection, so its bindings are not renewed
 * when the selection changes. Edits pass through a field rule to the setters of the view-model,
 * and refused texts are reported to the editor. Changes of the model flow back through bindings
 * that refresh the controls.
 */
using Brassfold.Cinderlot.ViewModel.Quests.Builder;
using Brassfold.Cinderlot.ViewModel.Quests.Builder.Inspector;
using Context = Brassfold.Cinderlot.ViewModel.Quests.Builder.Context;

namespace Brassfold.Cinderlot.View.Quests.Builder.Inspector;

/// <summary>Edits the properties of the open quest while the canvas is selected.</summary>
public sealed class QuestView : PanelView
{
    private TextLabel idLabel = null!;
    private FieldView nameInput = null!, titleInput = null!, descriptionInput = null!, locationInput = null!;
    private Toggle appearToggle = null!;
    private IEditorViewModel editor = null!;

    [Inject]
    public void Initialize(IQuestViewModel viewModel, Context.IQuestViewModel context, IEditorViewModel editor)
    {
        // Must be set before the fields are connected, because Connect passes it on as the error
        // handler.
        this.editor = editor;
        ShowWhile(viewModel, context);
        Bind(viewModel.Id, id => idLabel.Text = $"Quest id: #{id}");
        Connect(nameInput, viewModel.Name, FieldRule.NotEmpty("Quest name"), viewModel.SetName);
        // The three keys may be left empty, unlike the name, but any other text must be a valid
        // key.
        Connect(titleInput, viewModel.TitleKey, FieldRule.KeyOrNothing("Title key"), viewModel.SetTitleKey);
        Connect(descriptionInput, viewModel.DescriptionKey, FieldRule.KeyOrNothing("Description key"), viewModel.SetDescriptionKey);
        Connect(locationInput, viewModel.LocationKey, FieldRule.KeyOrNothing("Location key"), viewModel.SetLocationKey);
        appearToggle.OnValueChanged.Add(viewModel.SetAppearInLog);

        Bind(viewModel.AppearInLog, appears =>
        {
            appearToggle.SetSilently(appears);
            // The keys can only be edited while the quest appears in the log.
            foreach (FieldView key in (FieldView[])[titleInput, descriptionInput, locationInput]) key.Interactable = appears;
        });
    }

    private void Connect(FieldView field, IReadOnlyModelItem<string?> value, FieldRule rule, Action<string> set)
    {
        field.Edit(() => value.Value ?? "", text => rule.Apply(text, set, editor));
        Bind(value, _ => field.ShowValue());
    }
}
