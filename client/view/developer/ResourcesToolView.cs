using Brassfold.Cinderlot.ViewModel.Developer;

namespace Brassfold.Common.View;

/// <summary>Sets the player's currencies and resources, each in a row of its own.</summary>
public sealed class ResourcesToolView : ToolBehaviour
{
    private PurseEntryView entryTemplate = null!;

    [Inject]
    public void Initialize(IResourcesToolViewModel viewModel)
    {
        base.Initialize(viewModel);
        foreach (PurseEntry entry in viewModel.Purse) entryTemplate.Clone().Show(entry);
    }
}
