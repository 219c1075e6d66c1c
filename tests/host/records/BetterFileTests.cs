using Cinderlot.Host.Records;

namespace Cinderlot.Host.Tests;

public sealed class BetterFileTests
{
    [Fact]
    public void A_start_continues_with_the_file_that_contains_all_confirmed_changes()
    {
        (int, string) tables = (5, "CREATE TABLE");
        FileInspection none = new(Exists: false), ruined = new(Exists: true);
        FileInspection closed = new(Exists: true, IsIntact: true, JournalState.Merged, LastChange: -1_000_000, HasPlayers: true, tables);
        FileInspection killed = closed with { Journal = JournalState.Unmerged }, robbed = closed with { Journal = JournalState.Lost };
        FileInspection older = closed with { LastChange = closed.LastChange - 1 }, newer = closed with { LastChange = closed.LastChange + 1 };
        FileInspection strange = closed with { LastChange = int.MinValue }, empty = strange with { HasPlayers = false };
        FileInspection misread = closed with { TableSchema = (7, "CREATE TABLE") }, misspelt = closed with { TableSchema = (5, "CREATE TABLF") };
        FileInspection ofNextVersion = closed with { TableSchema = (6, "CREATE TABLES") }, ofOlderHost = closed with { LastChange = 5 };

        (FileInspection Records, FileInspection Copy, StartupPlan Plan)[] cases =
        [
            (none, none, StartupPlan.CreateNew),
            (closed, closed, StartupPlan.KeepBoth),
            (killed, killed, StartupPlan.KeepBoth),
            (closed, none, StartupPlan.RecreateCopy),
            (closed, misread, StartupPlan.RecreateCopy),
            (killed, older, StartupPlan.RecreateCopy),
            (killed, robbed, StartupPlan.RecreateCopy),
            (ofOlderHost, ofOlderHost, StartupPlan.RecreateCopy),
            (closed, strange, StartupPlan.QuarantineCopy),
            (closed, newer, StartupPlan.QuarantineCopy), // the operator has restored an older database
            (closed, older, StartupPlan.QuarantineCopy), // the operator has restored a newer backup
            (closed, empty, StartupPlan.RecreateCopy),
            (empty, closed, StartupPlan.UseCopy),
            (none, closed, StartupPlan.UseCopy),
            (ruined, older, StartupPlan.UseCopy),
            (misread, closed, StartupPlan.UseCopy),
            (misspelt, closed, StartupPlan.UseCopy),
            (ofNextVersion, closed, StartupPlan.RecreateCopy), // the start then rejects the newer version
            (killed, newer, StartupPlan.UseCopy),
            (robbed, killed, StartupPlan.UseEqualCopy),
            (robbed, robbed, StartupPlan.UseCopy),
            (robbed, misread, StartupPlan.Salvage),
            (ruined, none, StartupPlan.Salvage),
            (ruined, ofOlderHost, StartupPlan.Salvage),
            (robbed, killed with { IsIntact = false }, StartupPlan.Salvage),
        ];

        Assert.Equal(cases, cases.Select(files => files with { Plan = StartupPlanner.Choose(files.Records, files.Copy, tables) }));
    }
}
