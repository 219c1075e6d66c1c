using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.ViewModel.Tavern;

public interface ITacticViewModel
{
    string Class { get; }
    int Id { get; }
    IReadOnlyModelItem<string> Name { get; }
    IReadOnlyModelItemList<ITacticNodeViewModel> TacticNodes { get; }
}

/// <summary>View-model of a tactic, with the skills of a certain hero.</summary>
public sealed class TacticViewModel : BaseBindable, ITacticViewModel
{
    private readonly ITacticModel tactic;

    public TacticViewModel(ITacticModel tactic, IHero hero)
    {
        this.tactic = tactic;
        BindToAddItem(tactic.TacticNodes, node => ReplaceUnknownSkill(node, hero));
        TacticNodes = Own(new MirroredList<ITacticNodeModel, TacticNodeViewModel>(tactic.TacticNodes, node => new(node, hero))).Items;
    }

    public string Class => tactic.Class;
    public int Id => tactic.Id;
    public IReadOnlyModelItem<string> Name => tactic.Name;
    public IReadOnlyModelItemList<ITacticNodeViewModel> TacticNodes { get; }

    /// <summary>
    /// Replaces a skill that the hero does not have with his first skill. Called only when this view-model is created and when a rule is
    /// added. A later promotion changes the hero's skills, but must not change the tactic of his old class.
    /// </summary>
    private static void ReplaceUnknownSkill(ITacticNodeModel node, IHero hero)
    {
        IReadOnlyList<Skill> skills = hero.Skills.Value;
        if (skills.Count > 0 && skills.All(skill => skill.Key != node.Skill.Value)) node.Skill.Set(skills[0].Key);
    }
}
