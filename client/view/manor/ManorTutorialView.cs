using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Manor;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Manor;

/// <summary>The tutorial about the manor. The player assigns the first worker to the fuel store.</summary>
public sealed class ManorTutorialView : CanvasTutorialProviderView
{
    private RectTransform manorItemsRect = null!;
    private RectTransform upgradeButtonRect = null!;

    private ManorItemInfoView Fuel => Get<ManorMainView>()!.ManorItems.First(item => item.ResourceType == ResourceEnum.Fuel);

    [Inject]
    public void Initialize(ManorTutorialViewModel lesson, IManorViewModel manor)
    {
        base.Initialize(lesson);
        Action finish = Next + manor.DisableInteractive;
        Teach(lesson.Intro, 0.2f, Next);
        Teach(lesson.Idea, 0.2f, Next, () => [Fader(manorItemsRect)]);

        // A player who has left this tutorial before may already have assigned all workers. The click then adds none, but still continues.
        Teach(lesson.Workers, 0.2f, () => [Fader(Fuel.WorkersRect), Finger(Fuel.WorkersButtonRect, Fuel.OnAddWorker + Next)]);
        Teach(lesson.Storage, 0.2f, Next, () => [Fader(Fuel), Highlighter(Fuel.UpgradeButtonRect)]);
        Teach(lesson.Upgrade, 1, finish, () => [Fader(upgradeButtonRect), Highlighter(upgradeButtonRect, finish)]);
    }
}
