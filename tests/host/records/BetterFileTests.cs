using Cinderlot.Host.Records;

namespace Cinderlot.Host.Tests;

public sealed class BetterFileTests
{
    [Fact]
    public void A_start_continues_with_the_file_that_contains_all_confirmed_changes()
    {
        (int, string) tables = (5, "CREATE TABLE");
        FoundFile none = new(Exists: false), ruined = new(Exists: true);
        FoundFile closed = new(Exists: true, IsSound: true, JournalState.Merged, LastChange: -1_000_000, HasPlayers: true, tables);
        FoundFile killed = closed with { Journal = JournalState.Unmerged }, robbed = closed with { Journal = JournalState.Lost };
        FoundFile older = closed with { LastChange = closed.LastChange - 1 }, newer = closed with { LastChange = closed.LastChange + 1 };
        FoundFile strange = closed with { LastChange = int.MinValue }, empty = strange with { HasPlayers = false };
        FoundFile misread = closed with { Tables = (7, "CREATE TABLE") }, misspelt = closed with { Tables = (5, "CREATE TABLF") };
        FoundFile ofNextVersion = closed with { Tables = (6, "CREATE TABLES") }, ofOlderHost = closed with { LastChange = 5 };

        (FoundFile Records, FoundFile Copy, StartPlan Plan)[] cases =
        [
            (none, none, StartPlan.Begin),
            (closed, closed, StartPlan.KeepBoth),
            (killed, killed, StartPlan.KeepBoth),
            (closed, none, StartPlan.RenewCopy),
            (closed, misread, StartPlan.RenewCopy),
            (killed, older, StartPlan.RenewCopy),
            (killed, robbed, StartPlan.RenewCopy),
            (ofOlderHost, ofOlderHost, StartPlan.RenewCopy),
            (closed, strange, StartPlan.PutCopyAside),
            (closed, newer, StartPlan.PutCopyAside), // the operator has restored an older database
            (closed, older, StartPlan.PutCopyAside), // the operator has restored a newer backup
            (closed, empty, StartPlan.RenewCopy),
            (empty, closed, StartPlan.TakeCopy),
            (none, closed, StartPlan.TakeCopy),
            (ruined, older, StartPlan.TakeCopy),
            (misread, closed, StartPlan.TakeCopy),
            (misspelt, closed, StartPlan.TakeCopy),
            (ofNextVersion, closed, StartPlan.RenewCopy), // the start then rejects the newer version
            (killed, newer, StartPlan.TakeCopy),
            (robbed, killed, StartPlan.TakeEqualCopy),
            (robbed, robbed, StartPlan.TakeCopy),
            (robbed, misread, StartPlan.Gather),
            (ruined, none, StartPlan.Gather),
            (ruined, ofOlderHost, StartPlan.Gather),
            (robbed, killed with { IsSound = false }, StartPlan.Gather),
        ];

        Assert.Equal(cases, cases.Select(files => files with { Plan = BetterFile.Choose(files.Records, files.Copy, tables) }));
    }
}
