using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Hospital;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Hospital;

/// <summary>The tutorial about the hospital. At its end, the player can heal the first hero immediately.</summary>
public sealed class HospitalTutorialView : CanvasTutorialProviderView
{
    private HospitalHeroItemView? FirstCard => Get<HospitalView>()!.DeadHeroItemViews.FirstOrDefault();

    [Inject]
    public void Initialize(HospitalTutorialViewModel tutorial, IHospitalViewModel hospital)
    {
        base.Initialize(tutorial);
        Action finish = Next + hospital.DisableInteractive;
        AddStage(tutorial.Intro, 0.2f, Next);
        AddStage(tutorial.Exposision, 0.2f, Next);
        AddStage(tutorial.Patient, 0.2f, Next, () => FirstCard is { } card ? [Fader(card), Highlighter(card, Next)] : null);
        AddStage(tutorial.Healing, 0.2f, finish, () => FirstCard is { } card
            ? [Fader(card, finish), Highlighter(card.HealInfoRectTransform, finish + (() => card.HealButton.Invoke()))]
            : null);
    }
}
