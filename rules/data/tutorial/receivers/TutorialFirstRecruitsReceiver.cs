namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the first three recruits that new players find in the tavern, and checks that their appearances exist.</summary>
public sealed class TutorialFirstRecruitsReceiver() : FileReceiver<TutorialFirstRecruits>("TutorialFirstRecruits.csv")
{
    private const int Recruits = 3;

    protected override void ValidateRules(IStuff stuff)
    {
        if (Items.Count != Recruits) AddError("Wrong recruits count in TutorialFirstRecruits");
        foreach (TutorialFirstRecruits row in Items.Where(row => !stuff.Get<CharacterAppearance>().Has(row.AppearanceKey)))
        {
            AddError(
                row.At(nameof(row.AppearanceKey)),
                "No one character appearance in CharacterAppearance for table TutorialFirstRecruits");
        }
    }
}
