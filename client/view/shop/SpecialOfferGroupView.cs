using Brassfold.Cinderlot.ViewModel.Shop;

namespace Brassfold.Cinderlot.View.Shop;

/// <summary>
/// Lets the player switch between the offers of a group, with up to three numbered tabs and two arrows. The arrows skip offers that are
/// not available.
/// </summary>
public sealed class SpecialOfferGroupView : BaseBindableBehaviour
{
    private AdvancedButton leftArrow = null!;
    private AdvancedButton rightArrow = null!;
    private ButtonInfo[] tabs = [];

    [SetByCode]
    private ISpecialOfferPopupViewModel viewModel = null!;

    public void Initialize(ISpecialOfferPopupViewModel viewModel)
    {
        this.viewModel = viewModel;

        // Not cached, because cached changes wait until the canvas is visible, and this change makes it visible.
        Bind(viewModel.Group, group => Get<Canvas>()!.Enabled = group is not null, cached: false);
        BindLocalized(() => Show(viewModel.Group.Value), viewModel.Group);
    }

    private void Show(SpecialOfferGroupInfo? group)
    {
        if (group is null) return;

        // The selected offer is on the middle tab, except at both ends of the group.
        int first = Math.Clamp(group.Selected - 1, 0, Math.Max(0, group.Count - tabs.Length));
        foreach ((int offset, ButtonInfo tab) in tabs.Index())
        {
            int index = first + offset;
            tab.ObjectActive(index < group.Count);
            tab.SetText($"{Localization.GetText("offer_tab")} {index + 1}");
            tab.Button.Button.IsChosen = index == group.Selected;
            tab.Interactable = !group.Inactive.Contains(index);
            tab.Setup(() => Select(index), SoundManager);
        }

        int[] present = [.. Enumerable.Range(0, group.Count).Except(group.Inactive)];
        SetUpArrow(rightArrow, present.Where(index => index > group.Selected).Select(index => (int?)index).FirstOrDefault());
        SetUpArrow(leftArrow, present.Where(index => index < group.Selected).Select(index => (int?)index).LastOrDefault());
    }

    private void SetUpArrow(AdvancedButton arrow, int? member)
    {
        arrow.ObjectActive(member is not null);
        if (member is { } index) arrow.Setup(() => Select(index), SoundManager);
    }

    private void Select(int index)
    {
        if (index != viewModel.Group.Value?.Selected) viewModel.Switch(index);
    }
}
