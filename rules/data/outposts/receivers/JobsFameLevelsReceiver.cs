namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the levels of fame. At each there must be missions with rewards, or whoever has come so far could not log in.</summary>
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

        // Only whether there are rewards matters here. What they are is checked where they are listed.
        new MissionGenerator(stuff, outpost, new IdGenerator(), new Random(seed: 1), generateItem: (_, _, _) => null!).GenerateMissions();
    }
}
