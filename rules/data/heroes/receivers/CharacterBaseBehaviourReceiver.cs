namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the default battle tactics. Every class needs a tactic that uses only its own skills.</summary>
public sealed class CharacterBaseBehaviourReceiver() : FileReceiver<StuffCharacterBaseBehaviour>("CharacterBaseBehaviour.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        Table<StuffHeroClass> classes = stuff.Get<StuffHeroClass>();
        foreach (StuffHeroClass heroClass in classes.Where(heroClass => !Items.Has(heroClass.Key)))
            AddError(heroClass.At(nameof(heroClass.Key)), $"No tactic for class '{heroClass.Key}'. ");

        foreach (StuffCharacterBaseBehaviour first in Items.DistinctBy(row => row.Class))
        {
            if (classes.Find(first.Class) is not { } heroClass)
            {
                AddError(
                    first.At(nameof(first.Class)),
                    $"Class '{first.Class}' not found in CharacterClass tabble for CharacterBaseBehaviour. ");
                continue;
            }

            foreach (StuffCharacterBaseBehaviour row in Items.WithKey(first.Class).Where(row => !heroClass.Skills.Contains(row.Skill)))
                AddError(row.At(nameof(row.Skill)), $"Class don't have skill '{row.Skill}' for CharacterBaseBehaviour. ");
        }

        Table<BehaviourPriorityChains> chains = stuff.Get<BehaviourPriorityChains>();
        foreach (StuffCharacterBaseBehaviour row in Items.Where(row => row.AIPriority != "None" && !chains.Has(row.AIPriority)))
        {
            AddError(
                row.At(nameof(row.AIPriority)),
                $"Condition role in StuffCharacterBaseBehaviour not found role in BehaviourPriorityChains '{row.AIPriority}'. ");
        }
    }
}
