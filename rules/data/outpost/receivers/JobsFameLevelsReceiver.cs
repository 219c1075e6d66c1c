namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>
/// Reads the fame levels. At every level, the possible missions need rewards. Otherwise players at this level get no new missions, and new
/// players cannot log in if it is the first level.
/// </summary>
public sealed class JobsFameLevelsReceiver() : FileReceiver<JobsFameLevels>("JobsFameLevels.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (JobsFameLevels fame in Items)
        {
            TryBuild(fame.At(nameof(fame.Level)), () =>
            {
                foreach (JobsFactionLevelReq respect in stuff.Get<JobsFactionLevelReq>())
                    BuildBoard(fame.Level, respect.Level, stuff);
            });
        }
    }

    private static void BuildBoard(int fame, int respect, IStuff stuff)
    {
        var outpost = new Avanpost(stuff, TimeProvider.System);
        outpost.FameLevel.Set(fame, points: 0);
        foreach (Faction faction in outpost.Factions)
            faction.RelationShipLevel.Set(respect, points: 0);

        // Generates missions only to find out whether rewards exist. The items are not needed, because the receivers of the reward tables
        // validate them.
        new MissionGenerator(stuff, outpost, new IdGenerator(), new Random(seed: 1), generateItem: (_, _, _) => null!).GenerateMissions();
    }
}
