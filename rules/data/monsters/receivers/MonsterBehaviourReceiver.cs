namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the action rules of monsters and checks that their priority chains exist.</summary>
public sealed class MonsterBehaviourReceiver() : FileReceiver<StuffMonsterBehaviour>("MonsterBehaviour.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (StuffMonsterBehaviour row in Items.Where(row => !row.AIPriority.Equals("none", StringComparison.OrdinalIgnoreCase)))
        {
            if (!stuff.Get<BehaviourPriorityChains>().Has(row.AIPriority))
            {
                AddError(
                    row.At(nameof(row.AIPriority)),
                    $"Condition role in StuffMonsterBehaviour not found role in BehaviourPriorityChains, value '{row.AIPriority}'. ");
            }
        }
    }
}
