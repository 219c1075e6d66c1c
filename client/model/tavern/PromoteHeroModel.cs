using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm.Tavern;

namespace Brassfold.Cinderlot.Model.Tavern;

public interface IPromoteHeroModel
{
    IReadOnlyModelItemList<IPromoteHeroData> PromoteHeroData { get; }

    void Leave();
    void SetCurrentCreatureSkillInfo(Skill skill);
    void ShowSkillInfoWindow();
    void PromoteHero(string classKey);
}

public interface IPromoteHeroModelInternal
{
    List<PromoteHeroData> PromoteHeroDataValue { set; }
}

/// <summary>Offers the current hero's next classes and promotes him to the chosen one.</summary>
public sealed class PromoteHeroModel(
    INestedStateMachine windows, ISkillInfoModelInternal skillInfo, ITavernModelInternal tavern, IClient client)
    : IPromoteHeroModel, IPromoteHeroModelInternal
{
    private readonly ModelItemList<PromoteHeroData> choices = [];

    public IReadOnlyModelItemList<IPromoteHeroData> PromoteHeroData => choices;
    public List<PromoteHeroData> PromoteHeroDataValue { set => choices.Set(value); }

    public void Leave() => windows.Event(ClosableState.CloseButton);

    public void SetCurrentCreatureSkillInfo(Skill skill)
    {
        if (tavern.CurrentHero.Value is { } hero) skillInfo.SetSelectedSkill(skill, hero.CreatureStatsSum);
    }

    public void ShowSkillInfoWindow() => windows.Event(PromoteHeroDialogState.GoSkillInfoDialog);

    public void PromoteHero(string classKey)
    {
        // The second half of a double tap, which the server would refuse.
        if (tavern.IsLevelUpHeroInProgress.Value) return;

        if (tavern.CurrentHero.Value is { } hero)
        {
            tavern.StartPromoteHero(choices.First(choice => choice.Class == classKey).UpgradePrice);
            hero.SelectedTacticId = 0; // a tactic belongs to one class
            client.Session.PromoteHero(hero.Id, classKey);
        }

        Leave();
    }
}
