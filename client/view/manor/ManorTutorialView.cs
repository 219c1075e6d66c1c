using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Manor;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Manor;

/// <summary>The tutorial about the manor. The player assigns the first worker to the production of fuel.</summary>
public sealed class ManorTutorialView : CanvasTutorialProviderView
{
    private RectTransform manorItemsRect = null!;
    private RectTransform upgradeButtonRect = null!;

    private ManorItemInfoView Fuel => Get<ManorMainView>()!.ManorItems.First(item => item.ResourceType == ResourceEnum.Fuel);

    [Inject]
    public void Initialize(ManorTutorialViewModel tutorial, IManorViewModel manor)
    {
        base.Initialize(tutorial);
        Action finish = Next + manor.DisableInteractive;
        AddStage(tutorial.Intro, 0.2f, Next);
        AddStage(tutorial.Idea, 0.2f, Next, () => [Fader(manorItemsRect)]);

        // Continue after the click, even if it assigns no worker, because no other click ends this stage.
        AddStage(tutorial.Workers, 0.2f, () => [Fader(Fuel.WorkersRect), Finger(Fuel.WorkersButtonRect, Fuel.OnAddWorker + Next)]);
        AddStage(tutorial.Storage, 0.2f, Next, () => [Fader(Fuel), Highlighter(Fuel.UpgradeButtonRect)]);
        AddStage(tutorial.Upgrade, 1, finish, () => [Fader(upgradeButtonRect), Highlighter(upgradeButtonRect, finish)]);
    }
}
