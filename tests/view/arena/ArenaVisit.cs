using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Microsoft.Data.Sqlite;

namespace Cinderlot.Client.View.Tests.Arena;

/// <summary>Opens the arena for a player of any league, and adds other players to the season.</summary>
internal static class ArenaVisit
{
    /// <param name="elo">
    /// The player's rating, which determines the league. Null for a player who has not played the calibration fights yet.
    /// </param>
    public static TestClient Enter(string language = "English", int? elo = null, Action<Seed>? more = null, params Installer[] installers)
    {
        TestClient game = TestClient.Watch(
            seed =>
            {
                seed.Veteran().Named().Squad(level: 25);
                if (elo is { } rating)
                {
                    var arena = seed.Player.Arena;
                    arena.Calibration.Done = true;
                    arena.Elo = rating;
                    arena.UpdateCommonLeague();
                }

                more?.Invoke(seed);
            },
            null,
            installers);
        game.Get<ISettingsModel>().SetLanguage(language);
        game.Get<IMainStateMachine>().Event(DowntownState.OpenArena);
        game.Settle();
        game.Stage.RunFor(0.5);
        return game;
    }

    /// <summary>Fills the free slots of the squad with clicks.</summary>
    public static void ChooseSquad(this TestClient game)
    {
        for (int slot = 0; slot < 4; slot++)
        {
            HeroPanelView panel = game.Stage.Views<HeroPanelView>().Where(each => each.IsShown()).ElementAt(slot);
            game.Stage.Click(panel.GetInChildren<Button>()!);
            game.Stage.RunFor(0.3);
            game.Stage.Click(game.Stage.Views<ExpeditionHeroItemView>().Where(row => row.IsShown()).ElementAt(slot));
            game.Stage.RunFor(0.3);
        }
    }

    /// <summary>Adds copies of this player to the season. The rating of each copy is ten lower than that of the previous one.</summary>
    public static void AddPlayers(this TestClient game, int players, int bestElo)
    {
        using var records = new SqliteConnection($"Data Source={Path.Combine(game.Host.Settings.Data, "records.db")}");
        records.Open();
        using SqliteCommand join = records.CreateCommand();
        join.CommandText = $"""
            CREATE TEMP TABLE crowd AS WITH RECURSIVE n(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n WHERE i < {players}) SELECT i FROM n;
            INSERT INTO account (player_id, created, source_id, source_campaign, device_model, device_os, client_version, platform)
                SELECT 1000 + i, created, source_id, source_campaign, device_model, device_os, client_version, platform FROM account, crowd;
            INSERT INTO player (player_id, nickname, created, last_update)
                SELECT 1000 + i, nickname, created, last_update FROM player, crowd;
            INSERT INTO public_profile (player_id, type, index_count, i0, i1, i2, i3, i4, i5, updated, data)
                SELECT 1000 + i, type, index_count, i0, i1, {bestElo} - 10 * i, i3, 1000 + i, i5, updated, data FROM public_profile, crowd;
            """;
        join.ExecuteNonQuery();
    }
}
