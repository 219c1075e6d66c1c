using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.ViewModel.Tavern;

public interface ITacticNodeViewModel
{
    IReadOnlyModelItem<Skill?> Skill { get; }
    IReadOnlyModelItem<int> Priority { get; }
    IReadOnlyModelItem<float> ConditionHealth { get; }
    IReadOnlyModelItem<int> ConditionAmount { get; }
    IReadOnlyModelItemList<CharacterRoleEnum> GoalPriorities { get; }
}

/// <summary>View-model of a rule of a tactic, with the hero's skill that it uses.</summary>
public sealed class TacticNodeViewModel : BaseBindable, ITacticNodeViewModel
{
    private readonly ITacticNodeModel node;
    private readonly ModelItem<Skill?> skill = new(null);

    public TacticNodeViewModel(ITacticNodeModel node, IHero hero)
    {
        this.node = node;
        Bind(node.Skill, key => skill.Set(hero.Skills.Value.FirstOrDefault(known => known.Key == key)));
    }

    public IReadOnlyModelItem<Skill?> Skill => skill;
    public IReadOnlyModelItem<int> Priority => node.Priority;
    public IReadOnlyModelItem<float> ConditionHealth => node.ConditionHealth;
    public IReadOnlyModelItem<int> ConditionAmount => node.ConditionAmount;
    public IReadOnlyModelItemList<CharacterRoleEnum> GoalPriorities => node.GoalPriorities;
}
