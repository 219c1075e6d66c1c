using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm.Tavern;

namespace Brassfold.Cinderlot.Model.Tavern;

public interface IHeroInfoModel
{
    IReadOnlyModelItem<bool> GeneratingDataToPromoteHeroDialogInProcess { get; }

    void Leave();
    void SetCurrentCreatureSkillInfo(Skill skill, IHero currentHero);
    void ShowSkillInfoWindow();

    /// <summary>Requests the classes to which the hero can be promoted, and then opens the promotion window.</summary>
    void GenerateDataToPromoteHeroDialog(ulong id);
}

public interface IHeroInfoModelInternal
{
    void ResetRequest();
}

/// <summary>Opens the skill window and the promotion window from a hero's window.</summary>
public sealed class HeroInfoModel(IClient client, INestedStateMachine windows, ISkillInfoModelInternal skillInfo, ITavernModel tavern)
    : IHeroInfoModel, IHeroInfoModelInternal
{
    private readonly ModelItem<bool> fetchingChoices = new(false);

    public IReadOnlyModelItem<bool> GeneratingDataToPromoteHeroDialogInProcess => fetchingChoices;

    public void Leave() => windows.Event(ClosableState.CloseButton);

    public void SetCurrentCreatureSkillInfo(Skill skill, IHero currentHero) =>
        skillInfo.SetSelectedSkill(skill, currentHero.CreatureStatsSum);

    public void ShowSkillInfoWindow() => windows.Event(HeroInfoDialogState.GoSkillInfoDialog);

    public void GenerateDataToPromoteHeroDialog(ulong id)
    {
        fetchingChoices.Set(true);
        client.Session.GenerateDataToPromoteHeroDialog(id).ContinueWithCallbacks(() => OfferChoices(id), failure =>
        {
            ResetRequest();
            Log.Info(failure.ToString());
        });
    }

    public void ResetRequest() => fetchingChoices.Set(false);

    private void OfferChoices(ulong heroId)
    {
        fetchingChoices.Set(false);

        // While the request was running, the player may have opened another window or selected another hero.
        if (windows.CurrentState is HeroInfoDialogState && tavern.CurrentHero.Value?.Id == heroId)
            windows.Event(HeroInfoDialogState.GoToPromoteDialogHero);
    }
}
