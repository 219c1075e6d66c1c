using Brassfold.Cinderlot.ViewModel.Arena;

namespace Brassfold.Cinderlot.View.Arena;

/// <summary>Shows an animation during the simulated search for an opponent.</summary>
public sealed class BattleQueueView : DefaultAnimatedView
{
    private TextLabel descriptionText = null!;
    private Image progressImage = null!;

    [SetByCode]
    private IBattleQueueViewModel viewModel = null!;

    protected override bool AnimateWithScale => false;

    [Inject]
    public void Initialize(IBattleQueueViewModel viewModel)
    {
        this.viewModel = viewModel;
        base.Initialize(viewModel);
        BindText(descriptionText, "arena_queue_description");
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (viewModel.IsActive.Value) progressImage.FillAmount = 1 - (float)(viewModel.QueueTimer.TotalSeconds % 1);
    }
}
