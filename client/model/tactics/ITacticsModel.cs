using Brassfold.Cinderlot.Model.Creatures.Hero;

namespace Brassfold.Cinderlot.Model.Tavern;

/// <summary>Lets the player view and edit his tactics. A tactic consists of rules, which are identified by their priority.</summary>
public interface ITacticsModel
{
    IReadOnlyModelItemList<ITacticModel> Tactics { get; }
    IReadOnlyModelItem<ITacticModel?> CurrentTactic { get; }
    IReadOnlyModelItem<IHero?> CurrentHero { get; }

    /// <summary>The rule that the open selection window edits.</summary>
    IReadOnlyModelItem<ITacticNodeModel?> CurrentNode { get; }

    /// <summary>
    /// Opens the tactic with this ID and assigns it to the current hero. If the class has no such tactic, opens and assigns its first one.
    /// </summary>
    void SetCurrentTactic(string className, int id);

    void AddNewTactic();
    void ChangeTacticName(string newName);
    void ResetToDefault();
    void Save();

    void AddNode();
    void RemoveNode(int priority);
    void ChangeNodePriority(int oldPriority, int newPriority);
    void OpenPrioritySelect(int priority);
    void OpenHealthSelect(int priority);
    void OpenAmountSelect(int priority);
    void OpenSkillSelect(int priority);

    void AddRole(CharacterRoleEnum role);
    void RemoveRole(CharacterRoleEnum role);
    void ChangeNodeHealthCondition(float value);
    void ChangeNodeAmountCondition(int value);
    void ChangeNodeSkill(string newSkill);
}

/// <summary>The methods of the tactics that the client session, the arena and the battle analyzer call.</summary>
public interface ITacticsModelInternal
{
    void InitializeTactics(IEnumerable<TacticModel> defaultTactics, IReadOnlyList<HeroClassInfo> classSkills);

    /// <summary>
    /// Returns the tactic that the hero has selected, if it contains at least one rule and he has all of its skills. Otherwise returns the
    /// default of his class.
    /// </summary>
    ITacticModel GetTactic(IHero hero);
}
