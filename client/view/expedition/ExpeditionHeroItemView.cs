using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.ViewModel.Expedition;

namespace Brassfold.Cinderlot.View;

/// <summary>
/// A hero in the list from which the player fills a squad. A click on an available hero selects the hero. If the hero is busy and
/// cannot be selected, a click offers to open the screen where the hero is.
/// </summary>
public sealed class ExpeditionHeroItemView : HeroItemView
{
    // The sound for a successful click is empty, because the view-model plays a sound itself when the player clicks a hero.
    private static readonly ButtonStateSounds Sounds = new("", AllSounds.Play.Downtown.ButtonOnclickFail);

    private ISelectHeroesViewModel picker = null!;
    private IExpeditionViewModel expedition = null!;
    private HeroActivity activity;

    public Color InSquadColor { get; set; }

    public Color MainTeamColor { get; set; }

    public Color FreeColor { get; set; }

    /// <summary>Whether the hero can be selected or is already selected.</summary>
    public bool FreeHero { get; private set; }

    /// <summary>Sets the hero's activity and the view-models that handle clicks. Must be called before the row shows the hero.</summary>
    public void Initialize(ISelectHeroesViewModel picker, IExpeditionViewModel expedition, HeroActivity activity)
    {
        this.picker = picker;
        this.expedition = expedition;
        this.activity = activity;
        FreeHero = false;
    }

    protected override void OnSetupFreeHero(IHero hero)
    {
        FreeHero = true;
        OnPress(() => picker.OnFreeHeroPress(hero));
        picker.OnHeroesChanged += CheckInCar;
        OnUnbind(() => picker.OnHeroesChanged -= CheckInCar);
        CheckInCar();
    }

    protected override void OnSetupPushCarHero() => OnPress(picker.OnPushCarHeroPress);

    protected override void OnSetupWaitForUnloadHero() => OnPress(picker.OnWaitForUnloadHeroPress);

    protected override void OnSetupOnMissionHero() => OnPress(picker.OnMissionHeroPress);

    protected override void OnSetupDeadHero() => OnPress(picker.OnHospitalPress);

    private void OnPress(Action action) => ButtonAdvanced.Setup(action, SoundManager, Sounds);

    private void CheckInCar()
    {
        if (picker.InCarNow(CurrentHero)) SetStatus(picker.ReservedKey, InSquadColor);
        else if (expedition.HeroesSquad.Any(slot => slot.Hero.Value?.Id == CurrentHero.Id))
            SetStatus("expedition_merclist_mainteam", MainTeamColor);
        // In the arena, the player can also select busy heroes, so their activity has the colour of free heroes.
        else SetStatus(GetStatusKey(activity) ?? "expedition_merc_list_free", FreeColor);
    }
}
