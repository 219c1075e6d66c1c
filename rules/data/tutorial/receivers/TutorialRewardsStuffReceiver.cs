namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the rewards of tutorials and checks that all items exist.</summary>
public sealed class TutorialRewardsStuffReceiver() : FileReceiver<TutorialRewardsStuff>("TutorialRewards.csv")
{
    protected override void ValidateRules(IStuff stuff) =>
        ValidationHelper.ValidateTableWithDrop(Items, stuff, "TutorialRewardsStuff", DropSources.Reward, AddError, AddBuildError);
}
