using Cinderlot.Host.Records;

namespace Cinderlot.Host.Tests;

public sealed class StartupPlannerTests
{
    [Fact]
    public void A_start_continues_with_the_file_that_contains_all_confirmed_changes()
    {
        (int, string) tables = (5, "CREATE TABLE");
        FileInspection none = new(Exists: false), damaged = new(Exists: true);
        FileInspection closed = new(Exists: true, IsIntact: true, JournalState.Merged, LastChange: -1_000_000, HasPlayers: true, tables);
        FileInspection killed = closed with { Journal = JournalState.Unmerged };
        FileInspection withoutJournal = closed with { Journal = JournalState.Lost };
        FileInspection older = closed with { LastChange = closed.LastChange - 1 };
        FileInspection newer = closed with { LastChange = closed.LastChange + 1 };
        FileInspection ofOtherDatabase = closed with { LastChange = int.MinValue };
        FileInspection empty = ofOtherDatabase with { HasPlayers = false };
        FileInspection withFlippedVersion = closed with { TableSchema = (7, "CREATE TABLE") };
        FileInspection withFlippedSchema = closed with { TableSchema = (5, "CREATE TABLF") };
        FileInspection ofNextVersion = closed with { TableSchema = (6, "CREATE TABLES") };
        FileInspection ofOlderHost = closed with { LastChange = 5 };

        (FileInspection Records, FileInspection Copy, StartupPlan Plan)[] cases =
        [
            (none, none, StartupPlan.CreateNew),
            (closed, closed, StartupPlan.KeepBoth),
            (killed, killed, StartupPlan.KeepBoth),
            (closed, none, StartupPlan.RecreateCopy),
            (closed, withFlippedVersion, StartupPlan.RecreateCopy),
            (killed, older, StartupPlan.RecreateCopy),
            (killed, withoutJournal, StartupPlan.RecreateCopy),
            (ofOlderHost, ofOlderHost, StartupPlan.RecreateCopy),
            (closed, ofOtherDatabase, StartupPlan.QuarantineCopy),
            (closed, newer, StartupPlan.QuarantineCopy), // the operator has restored an older database
            (closed, older, StartupPlan.QuarantineCopy), // the operator has restored a newer backup
            (closed, empty, StartupPlan.RecreateCopy),
            (empty, closed, StartupPlan.UseCopy),
            (none, closed, StartupPlan.UseCopy),
            (damaged, older, StartupPlan.UseCopy),
            (withFlippedVersion, closed, StartupPlan.UseCopy),
            (withFlippedSchema, closed, StartupPlan.UseCopy),
            // The host rejects the main file later, because a newer version has written it.
            (ofNextVersion, closed, StartupPlan.RecreateCopy),
            (killed, newer, StartupPlan.UseCopy),
            (withoutJournal, killed, StartupPlan.UseEqualCopy),
            (withoutJournal, withoutJournal, StartupPlan.UseCopy),
            (withoutJournal, withFlippedVersion, StartupPlan.Salvage),
            (damaged, none, StartupPlan.Salvage),
            (damaged, ofOlderHost, StartupPlan.Salvage),
            (withoutJournal, killed with { IsIntact = false }, StartupPlan.Salvage),
        ];

        Assert.Equal(cases, cases.Select(files => files with { Plan = StartupPlanner.Choose(files.Records, files.Copy, tables) }));
    }
}
