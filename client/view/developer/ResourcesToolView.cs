using Brassfold.Cinderlot.ViewModel.Developer;

namespace Brassfold.Common.View;

/// <summary>The developer panel that sets the player's currencies and resources.</summary>
public sealed class ResourcesToolView : ToolBehaviour
{
    private PurseEntryView entryTemplate = null!;

    [Inject]
    public void Initialize(IResourcesToolViewModel viewModel)
    {
        base.Initialize(viewModel);
        foreach (ResourceAmount entry in viewModel.Amounts) entryTemplate.Clone().Show(entry);
    }
}
