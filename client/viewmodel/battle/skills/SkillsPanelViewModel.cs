using Brassfold.Cinderlot.Model.Battle;

namespace Brassfold.Cinderlot.ViewModel.Battle;

public interface ISkillsPanelViewModel
{
    IReadOnlyModelItem<bool> PanelVisibility { get; }

    /// <summary>Whether a hero has his turn and his action has not been chosen yet.</summary>
    bool PanelInteractable { get; }

    /// <summary>The hero whose turn it is. Null during an enemy's turn and between turns.</summary>
    IReadOnlyModelItem<IFighterModel?> CurrentActiveFightHero { get; }

    IReadOnlyModelItem<IReadOnlyList<ISkillViewModel>> SkillsViewModels { get; }
    IReadOnlyModelItem<Skill?> ActiveSkill { get; }

    void ClickOnSkipStepView();
}

/// <summary>View-model of the skill buttons of the active hero.</summary>
public sealed class SkillsPanelViewModel : BaseBindable, ISkillsPanelViewModel
{
    private readonly IBattleModel battle;
    private readonly ICharInfoViewModel charInfo;
    private readonly ModelItem<bool> panelVisibility = new(false);
    private readonly ModelItem<IFighterModel?> currentActiveFightHero = new(null);
    private readonly ModelItem<IReadOnlyList<SkillViewModel>> skills = new([]);

    public SkillsPanelViewModel(IBattleModel battle, ICharInfoViewModel charInfo)
    {
        this.battle = battle;
        this.charInfo = charInfo;
        battle.OnStartApplyEffect += () => PanelInteractable = false;
        Bind(battle.CurrentActiveCreature, OnActiveCreatureChanged);
    }

    public IReadOnlyModelItem<bool> PanelVisibility => panelVisibility;
    public bool PanelInteractable { get; private set; }
    public IReadOnlyModelItem<IFighterModel?> CurrentActiveFightHero => currentActiveFightHero;
    public IReadOnlyModelItem<IReadOnlyList<ISkillViewModel>> SkillsViewModels => skills;
    public IReadOnlyModelItem<Skill?> ActiveSkill => battle.SelectedSkill;

    public void ClickOnSkipStepView() => battle.HandleSkipStepClick();

    private void OnActiveCreatureChanged(IFighterModel? creature)
    {
        IFighterModel? hero = creature as IFightHeroCreatureModel;
        PanelInteractable = hero is not null;
        currentActiveFightHero.Set(hero);
        panelVisibility.Set(hero is not null);

        // Between two turns, the panel is hidden. The old buttons remain until the next turn.
        if (creature is null) return;

        foreach (SkillViewModel old in skills.Value) old.Dispose();
        skills.Set(hero is null ? [] : [.. hero.CreatureModel.Skills.Value
            .Select((_, index) => new SkillViewModel(index, battle, hero, charInfo))]);
    }
}
