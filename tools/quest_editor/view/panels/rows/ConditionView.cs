/*
 * Lets the user choose an event, a comparison sign, an id and a value for one condition.
 * Initialize wires the inputs to the view model, and ShowEvent rebuilds both dropdowns and decides
 * which inputs are usable. The events and signs lists mirror the dropdown entries, so the handlers
 * can turn an index back into an item.
 */
using System.Globalization;
using Brassfold.Cinderlot.ViewModel.Quests.Builder;
using Helper = Brassfold.Cinderlot.Model.Quests.Helper;

namespace Brassfold.Cinderlot.View.Quests.Builder.Inspector;

/// <summary>Edits a condition: its event, the id to which the event must refer, and the comparison with a value.</summary>
public sealed class ConditionView : RowView
{
    private Dropdown eventDropdown = null!, typeDropdown = null!;
    private FieldView idInput = null!, countInput = null!;
    private IConditionViewModel viewModel = null!;

    /// <summary>The events in the dropdown list. Null represents the entry for no event.</summary>
    private IEvent?[] events = [];

    private IReadOnlyList<ConditionTypeEnum> signs = [];

    private bool IsCounted => viewModel.Type is EventTypeEnum.Int or EventTypeEnum.Float;

    public void Initialize(IConditionViewModel viewModel)
    {
        // Set first, because ShowEvent and IsCounted read the field.
        this.viewModel = viewModel;
        OnDelete(viewModel.Delete);
        eventDropdown.OnValueChanged.Add(index =>
        {
            // The entry for no event is null, so choosing it stores nothing.
            if (events[index] is { } chosen) viewModel.SetEvent(chosen.LocalID);
        });
        typeDropdown.OnValueChanged.Add(index => viewModel.SetConditionType(signs[index]));
        Connect(idInput, viewModel.EntityID, id => id ?? "", FieldRule.Name("Entity id"), viewModel.SetEntityID, viewModel);
        // Events that are not counted show an empty value. The invariant culture keeps the decimal
        // separator the same on every machine.
        Connect(
            countInput, viewModel.Value, value => IsCounted ? string.Create(CultureInfo.InvariantCulture, $"{value}") : "",
            FieldRule.PositiveNumber("Entity value"), text => viewModel.SetValue(FieldRule.ToNumber(text)!.Value), viewModel);

        BindToChangeCollection(viewModel.Events, _ => ShowEvent());
        Bind(viewModel.EventID, _ => ShowEvent());
        Bind(viewModel.ConditionType, _ => ShowEvent());
    }

    private void ShowEvent()
    {
        bool isChosen = viewModel.Events.Any(each => each.LocalID == viewModel.EventID.Value);
        // With events A and B and none chosen, the list is null, A, B and index 0 is selected.
        // With B chosen it is A, B and index 1 is selected.
        events = isChosen ? [.. viewModel.Events] : [null, .. viewModel.Events];
        string none = viewModel.Events.Count > 0 ? "<color=quiet>No event selected</color>" : "No event exists";
        eventDropdown.Options = [.. events.Select(each => each?.Name.Value ?? none)];
        eventDropdown.SetSilently(isChosen ? Array.FindIndex(events, each => each!.LocalID == viewModel.EventID.Value) : 0);

        signs = Helper.GetAvailableConditions(viewModel.Type);
        typeDropdown.Options = [.. signs.Select(Helper.GetConditionTypeString)];
        // IndexOf gives -1 if the stored sign is not available for this event type.
        typeDropdown.SetSilently(signs.ToList().IndexOf(viewModel.ConditionType.Value));

        eventDropdown.Interactable = viewModel.Events.Count > 0;
        idInput.Interactable = isChosen && viewModel.IdRequired;
        idInput.Keys = viewModel.EventID.Value == EventID.PlayerHasItem.LocalID ? "items EquipmentCommon" : "";
        typeDropdown.Interactable = isChosen && viewModel.Type != EventTypeEnum.Action;
        countInput.Interactable = isChosen && IsCounted;
        // The text depends on the event type too, so it must be redrawn even if the value has not
        // changed.
        countInput.ShowValue();
    }
}
