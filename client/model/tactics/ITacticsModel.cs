using Brassfold.Cinderlot.Model.Creatures.Hero;

namespace Brassfold.Cinderlot.Model.Tavern;

/// <summary>The player's tactics as their windows edit them. A node of the current tactic is named by its priority.</summary>
public interface ITacticsModel
{
    IReadOnlyModelItemList<ITacticModel> Tactics { get; }
    IReadOnlyModelItem<ITacticModel?> CurrentTactic { get; }
    IReadOnlyModelItem<IHero?> CurrentHero { get; }

    /// <summary>The node whose picker is open.</summary>
    IReadOnlyModelItem<ITacticNodeModel?> CurrentNode { get; }

    /// <summary>Opens this tactic, or else the class's first, and makes the current hero use it.</summary>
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

/// <summary>The tactics as the client session fills them and as battles ask for them.</summary>
public interface ITacticsModelInternal
{
    void InitializeTactics(IEnumerable<TacticModel> defaultTactics, IReadOnlyList<HeroClassInfo> classSkills);

    /// <summary>The tactic that the hero has selected, if it exists and he has all of its skills; else his class's default.</summary>
    ITacticModel GetTactic(IHero hero);
}
