namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the steps of tutorials. A tutorial with steps must belong to a group.</summary>
public sealed class TutorialStagesStuffReceiver() : FileReceiver<TutorialStagesStuff>("TutorialStages.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        IEnumerable<TutorialEnum> grouped = stuff.Get<DefaultTutorialsStuff>().Select(row => row.Type)
            .Concat(stuff.Get<FtueSpecificTutorialStuff>().Select(row => row.Tutorial));

        foreach (TutorialStagesStuff first in Items.ExceptBy(grouped, stage => stage.Type))
        {
            AddError(
                first.At(nameof(first.Type)),
                $"Tutorial {first.Type} should be specified in one of the tables [DefaultTutorialsStuff|FtueSpecificTutorialStuff]");
        }
    }
}
