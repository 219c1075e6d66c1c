namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the action rules of monsters and checks their priority chains and delays.</summary>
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

        // The game could not draw such a delay, so the monster's turn would never end. A maximum of 0 means that there is no delay. With a
        // maximum of -1 and a minimum of 0, there is none either.
        foreach (StuffMonsterBehaviour row in Items.Where(
            row => row.SkillDelayMax < row.SkillDelayMin && row is not ({ SkillDelayMax: 0 } or { SkillDelayMax: -1, SkillDelayMin: 0 })))
            AddBuildError(row.At(nameof(row.SkillDelayMax)), $"{row.SkillDelayMax} is less than the minimum {row.SkillDelayMin}. ");
    }
}
