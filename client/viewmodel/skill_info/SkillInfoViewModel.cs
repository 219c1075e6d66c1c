using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Stats;
using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.ViewModel.SkillInfo;

public interface ISkillInfoViewModel : IInteractableViewModel
{
    string Key { get; }
    IReadOnlyModelItem<string> IconPath { get; }
    IReadOnlyModelItem<string> SkillNameKey { get; }
    IReadOnlyModelItem<string> SkillLiteraryDescriptionKey { get; }
    IReadOnlyModelItem<bool> FormulesIsOpened { get; }
    IReadOnlyModelItem<ISkillEffectInfoViewModel?> MainEffectInfo { get; }
    IReadOnlyModelItem<ISkillEffectInfoViewModel?> SecondEffectInfo { get; }

    void Leave();

    /// <summary>Shows or hides the formulas.</summary>
    void MoreInfo();
}

/// <summary>View-model of the description of a skill, with the numbers of a hero, monster or recruit.</summary>
public sealed class SkillInfoViewModel : NestedStateMachineViewModel<ISkillInfoDialogState>, ISkillInfoViewModel
{
    private readonly ITavernModel tavern;
    private readonly ILocalization localization;
    private readonly ICreatureConstants constants;
    private readonly BindingGroup skillBindings = new();
    private readonly ModelItem<string> iconPath = new("");
    private readonly ModelItem<string> nameKey = new("");
    private readonly ModelItem<string> descriptionKey = new("");
    private readonly ModelItem<bool> formulesIsOpened = new(false);
    private readonly ModelItemWithoutCheck<ISkillEffectInfoViewModel?> mainEffect = new(null);
    private readonly ModelItemWithoutCheck<ISkillEffectInfoViewModel?> secondEffect = new(null);

    public SkillInfoViewModel(
        IReadOnlyNestedStateMachine windows, ISkillInfoModel skillInfo, ITavernModel tavern, ILocalization localization,
        ICreatureConstants constants)
        : base(windows)
    {
        this.tavern = tavern;
        this.localization = localization;
        this.constants = constants;
        OnUnbind(skillBindings.Dispose);
        Bind(skillInfo.CreatureSkill, ShowForHero);
        Bind(skillInfo.RecruitSkill, ShowForRecruit);
    }

    public string Key { get; private set; } = "";
    public IReadOnlyModelItem<string> IconPath => iconPath;
    public IReadOnlyModelItem<string> SkillNameKey => nameKey;
    public IReadOnlyModelItem<string> SkillLiteraryDescriptionKey => descriptionKey;
    public IReadOnlyModelItem<bool> FormulesIsOpened => formulesIsOpened;
    public IReadOnlyModelItem<ISkillEffectInfoViewModel?> MainEffectInfo => mainEffect;
    public IReadOnlyModelItem<ISkillEffectInfoViewModel?> SecondEffectInfo => secondEffect;

    public void Leave() => tavern.LeaveSkillInfoDialogue();

    public void MoreInfo() => formulesIsOpened.Set(!formulesIsOpened);

    // Stop updating the descriptions when the window closes, so that they are not created again with each change of the hero's equipment.
    protected override void Exit() => skillBindings.Dispose();

    private void ShowForHero(IPair<Skill, ICreatureStatsSum>? chosen)
    {
        if (chosen is not null) Show(chosen.Key, new SkillUser(chosen.Value), chosen.Value.Stats.Select(stat => stat.Value));
    }

    private void ShowForRecruit(IPair<Skill, IRecruit>? chosen)
    {
        if (chosen is not null) Show(chosen.Key, new SkillUser(chosen.Value.CreatureMin, chosen.Value.CreatureMax), []);
    }

    private void Show(Skill skill, SkillUser user, IEnumerable<IReadOnlyModelItem> changingStats)
    {
        formulesIsOpened.Set(false);
        Key = skill.Key;
        nameKey.Set(Helper.GetItemNameKey(Key));
        iconPath.Set(skill.IconPath);
        descriptionKey.Set(Helper.GetItemDescriptionKey(Key));

        var blocks = new SkillEffectInfoBuilder(skill, user, constants, localization);
        skillBindings.Dispose();
        skillBindings.FollowAll(changingStats.Append(localization.Language), () =>
        {
            mainEffect.Set(blocks.BuildMain());
            secondEffect.Set(blocks.BuildSecond());
        });
    }
}
