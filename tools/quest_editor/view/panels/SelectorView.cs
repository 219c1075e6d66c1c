/*
 * Passes the inputs for a new event to the view-model as they change, so the create button calls
 * CreateEvent without arguments. The events come back as a bound collection, which drives both the
 * counter and the rows cloned from the prototype.
 */
using Brassfold.Cinderlot.ViewModel.Quests.Builder.Inspector;
using Context = Brassfold.Cinderlot.ViewModel.Quests.Builder.Context;

namespace Brassfold.Cinderlot.View.Quests.Builder.Inspector;

/// <summary>Shows the events of the project next to the list of quests.</summary>
public sealed class SelectorView : PanelView
{
    private InputField nameInput = null!;
    private Toggle idToggle = null!;
    private Dropdown typeDropdown = null!;
    private ButtonView createEventButton = null!;
    private TextLabel countLabel = null!;
    private EventView proto = null!;

    [Inject]
    public void Initialize(ISelectorViewModel viewModel, Context.ISelectorViewModel context)
    {
        ShowWhile(viewModel, context);
        typeDropdown.Options = Enum.GetNames<EventTypeEnum>();
        nameInput.OnValueChanged.Add(viewModel.SetName);
        idToggle.OnValueChanged.Add(viewModel.SetIdRequired);
        // Names and values of an enum come in the same order, so the dropdown index picks the
        // matching value even if the numbers of the enum have gaps.
        typeDropdown.OnValueChanged.Add(index => viewModel.SetType(Enum.GetValues<EventTypeEnum>()[index]));
        createEventButton.OnClick.Add(viewModel.CreateEvent);

        BindToChangeCollection(viewModel.Events, events => countLabel.Text = $"{events.Count}");
        BindViews(viewModel.Events, row => proto.Clone(view => view.Initialize(row, viewModel)));
    }
}
