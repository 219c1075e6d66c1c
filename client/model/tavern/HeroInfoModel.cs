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

    /// <summary>Fetches the classes that the hero can be promoted to, then opens the window that offers them.</summary>
    void GenerateDataToPromoteHeroDialog(ulong id);
}

public interface IHeroInfoModelInternal
{
    void ForgetRequest();
}

/// <summary>Leads from a hero's window to the windows of his skills and of his promotion.</summary>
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
            ForgetRequest();
            Log.Info(failure.ToString());
        });
    }

    public void ForgetRequest() => fetchingChoices.Set(false);

    private void OfferChoices(ulong heroId)
    {
        fetchingChoices.Set(false);

        // The player may have moved on to another window, or to another hero.
        if (windows.CurrentState is HeroInfoDialogState && tavern.CurrentHero.Value?.Id == heroId)
            windows.Event(HeroInfoDialogState.GoToPromoteDialogHero);
    }
}
