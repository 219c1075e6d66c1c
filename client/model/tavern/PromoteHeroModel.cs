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

/// <summary>Lists the classes to which the current hero can be promoted, and promotes him to the selected class.</summary>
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
        // The server would reject a second promotion.
        if (tavern.IsLevelUpHeroInProgress.Value) return;

        if (tavern.CurrentHero.Value is { } hero)
        {
            tavern.StartPromoteHero(choices.First(choice => choice.Class == classKey).UpgradePrice);
            hero.SelectedTacticId = 0; // A tactic belongs to one class, so the new class starts with its default.
            client.Session.PromoteHero(hero.Id, classKey);
        }

        Leave();
    }
}
