using Brassfold.Cinderlot.ViewModel.Workshop;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>The first page of the workshop, where the player selects a category of recipes.</summary>
public sealed class HubView : ContentView
{
    private TextLabel headerText = null!;
    private HubButtonView[] categories = [];

    protected override float HiddenPosition => -1;

    [Inject]
    public void Initialize(IHubViewModel viewModel)
    {
        base.Initialize(viewModel);
        BindText(headerText, "workshop_label_categories");
        foreach (HubButtonView category in categories) category.Initialize(viewModel);
    }
}
