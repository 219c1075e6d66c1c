using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm.Tavern;

namespace Brassfold.Cinderlot.Model.Tavern;

/// <summary>Stores and edits the tactics of all classes.</summary>
public sealed class TacticsModel(ITavernModel tavern, INestedStateMachine windows, IClient client) : ITacticsModel, ITacticsModelInternal
{
    private readonly ModelItemList<TacticModel> tactics = [];
    private readonly ModelItem<TacticModel?> currentTactic = new(null);
    private readonly ModelItem<TacticNodeModel?> currentNode = new(null);
    private List<TacticModel> defaultTactics = [];

    public IReadOnlyModelItemList<ITacticModel> Tactics => tactics;
    public IReadOnlyModelItem<ITacticModel?> CurrentTactic => currentTactic;
    public IReadOnlyModelItem<IHero?> CurrentHero => tavern.CurrentHero;
    public IReadOnlyModelItem<ITacticNodeModel?> CurrentNode => currentNode;

    private IHero EditedHero => CurrentHero.Value ?? throw new InvalidOperationException("No hero is selected");
    private TacticModel EditedTactic => currentTactic.Value ?? throw new InvalidOperationException("No tactic is open");
    private TacticNodeModel EditedNode => currentNode.Value ?? throw new InvalidOperationException("No node is open");

    public void InitializeTactics(IEnumerable<TacticModel> defaultTactics, IReadOnlyList<HeroClassInfo> classSkills)
    {
        this.defaultTactics = [.. defaultTactics];
        List<TacticModel> saved = StoredTactics.Read(classSkills);

        // The priorities in the tables may have gaps, and saved tactics can be copies of such defaults. The player changes a priority by 1,
        // so those of a tactic must be consecutive.
        foreach (TacticModel tactic in this.defaultTactics.Concat(saved))
            foreach ((int index, TacticNodeModel node) in tactic.TacticNodes.OrderBy(node => node.Priority.Value).Index())
                node.Priority.Set(index + 1);

        tactics.Set(saved);

        // A window can stay open during a reconnect. It then has to edit the newly loaded tactic, because changes to the old object are
        // never saved.
        if (currentTactic.Value is { } open) currentTactic.Set(Find(open.Class, open.Id));
        if (currentNode.Value is { } picked)
            currentNode.Set(currentTactic.Value?.TacticNodes.FirstOrDefault(node => node.Priority.Value == picked.Priority.Value));
    }

    public ITacticModel GetTactic(IHero hero) =>
        Find(hero.Class.Value, hero.SelectedTacticId) is { TacticNodes.Count: > 0 } own
            && own.UsesOnly(hero.Skills.Value.Select(skill => skill.Key))
            ? own
            : DefaultOf(hero.Class.Value);

    public void SetCurrentTactic(string className, int id)
    {
        if (!Of(className).Any()) tactics.Add(DefaultOf(className).Clone());

        TacticModel tactic = Find(className, id) ?? Of(className).First();
        currentTactic.Set(tactic);
        EditedHero.SelectedTacticId = tactic.Id;
        client.Session.SetSelectedTacticInHero(EditedHero.Id, tactic.Id);
    }

    public void AddNewTactic()
    {
        string className = EditedHero.Class.Value;
        tactics.Add(new TacticModel(className, TacticModel.NewName, Of(className).Max(tactic => tactic.Id) + 1));
    }

    public void ChangeTacticName(string newName) => EditedTactic.Name.Set(newName);

    public void ResetToDefault() =>
        EditedTactic.TacticNodes.Set([.. DefaultOf(EditedTactic.Class).TacticNodes.Select(node => node.Clone())]);

    public void Save() => StoredTactics.Write(tactics);

    public void AddNode() => EditedTactic.TacticNodes.Add(new(EditedHero.Skills.Value[0].Key, EditedTactic.TacticNodes.Count + 1));

    public void RemoveNode(int priority)
    {
        TacticNodeModel removed = NodeAt(priority);
        foreach (TacticNodeModel later in EditedTactic.TacticNodes.Where(node => node.Priority > priority)) later.Priority.Value--;
        EditedTactic.TacticNodes.Remove(removed);
    }

    public void ChangeNodePriority(int oldPriority, int newPriority)
    {
        TacticNodeModel moved = NodeAt(oldPriority);
        TacticNodeModel displaced = NodeAt(newPriority);
        moved.Priority.Set(newPriority);
        displaced.Priority.Set(oldPriority);
    }

    public void OpenPrioritySelect(int priority) => OpenPicker(priority, TacticsState.GoSelectPriority);

    public void OpenHealthSelect(int priority) => OpenPicker(priority, TacticsState.GoSelectHealth);

    public void OpenAmountSelect(int priority) => OpenPicker(priority, TacticsState.GoSelectAmount);

    public void OpenSkillSelect(int priority) => OpenPicker(priority, TacticsState.GoSelectSkill);

    public void AddRole(CharacterRoleEnum role) => EditedNode.GoalPriorities.Add(role);

    public void RemoveRole(CharacterRoleEnum role) => EditedNode.GoalPriorities.Remove(role);

    public void ChangeNodeHealthCondition(float value) => EditedNode.ConditionHealth.Set(value);

    public void ChangeNodeAmountCondition(int value) => EditedNode.ConditionAmount.Set(value);

    public void ChangeNodeSkill(string newSkill) => EditedNode.Skill.Set(newSkill);

    private IEnumerable<TacticModel> Of(string className) => tactics.Where(tactic => tactic.Class == className);

    private TacticModel? Find(string className, int id) => Of(className).FirstOrDefault(tactic => tactic.Id == id);

    private TacticModel DefaultOf(string className) => defaultTactics.First(tactic => tactic.Class == className);

    private TacticNodeModel NodeAt(int priority) => EditedTactic.TacticNodes.First(node => node.Priority == priority);

    private void OpenPicker(int priority, EventArgs picker)
    {
        currentNode.Set(NodeAt(priority));
        windows.Event(picker);
    }
}
