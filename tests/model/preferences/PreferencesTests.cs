using Brassfold.Cinderlot.Model.Creatures.Hero;
using NSubstitute;
using Zelkor.ZelkorLib.Data;
using Account = Brassfold.Common.PlayerPrefsWrapper;

namespace Cinderlot.Client.Model.Tests.Preferences;

public sealed class PreferencesTests : IDisposable
{
    private readonly Stage stage = new();

    [Fact]
    public void The_empty_slots_of_a_squad_are_still_empty_after_the_squad_was_saved_and_loaded()
    {
        var hero = Substitute.For<IHero>();
        hero.Id.Returns(7UL);

        PlayerPrefsWrapper.SaveSquadExpedition([null, hero]);

        Assert.Equal([PlayerPrefsWrapper.NoHero, 7], PlayerPrefsWrapper.TakeSquadExpedition());
    }

    [Fact]
    public void The_explored_part_of_a_map_is_loaded_only_for_the_same_player_and_only_if_the_map_still_has_the_same_size()
    {
        float[,] fog = { { 0, 0.5f, 1 }, { 1, 1, 0 } };
        float[,] unseen = new float[2, 3];
        float[,] grown = new float[3, 3];
        Account.Credentials = new(5, "secret");
        PlayerPrefsWrapper.SaveMapFog("plains", fog);

        Assert.Equal(fog, PlayerPrefsWrapper.GetMapFog("plains", unseen));
        Assert.Same(grown, PlayerPrefsWrapper.GetMapFog("plains", grown));

        Account.Credentials = new(6, "secret");
        Assert.Same(unseen, PlayerPrefsWrapper.GetMapFog("plains", unseen));

        Account.Credentials = new(5, "secret");
        OxmirePlayerPrefs.SetString("map-fog-plains", "[[0,");
        Assert.Same(unseen, PlayerPrefsWrapper.GetMapFog("plains", unseen));
    }

    [Fact]
    public void Players_who_share_a_device_have_separate_explored_maps()
    {
        float[,] unseen = new float[1, 2];
        OxmirePlayerPrefs.SetString("map-fog-plains", "[[1,0]]"); // Earlier versions stored only the map of the last player.
        OxmirePlayerPrefs.SetString("map-fog-plains-player", "5");

        Explore(player: 6, loaded: unseen, saved: new[,] { { 0, 1f } });
        Explore(player: 5, loaded: new[,] { { 1, 0f } }, saved: new[,] { { 0.5f, 0 } });
        Explore(player: 5, loaded: new[,] { { 0.5f, 0 } }, saved: new[,] { { 0, 0f } });
        Explore(player: 6, loaded: new[,] { { 0, 1f } }, saved: new[,] { { 0, 0.5f } });
        Explore(player: 5, loaded: new[,] { { 0, 0f } }, saved: new[,] { { 0, 0f } });
        Explore(player: 6, loaded: new[,] { { 0, 0.5f } }, saved: unseen);

        void Explore(long player, float[,] loaded, float[,] saved)
        {
            Account.Credentials = new(player, "secret");
            Assert.Equal(loaded, PlayerPrefsWrapper.GetMapFog("plains", unseen));
            PlayerPrefsWrapper.SaveMapFog("plains", saved);
        }
    }

    [Fact]
    public void A_new_player_does_not_get_the_data_of_a_lost_player_with_the_same_ID_after_another_one_has_used_the_device()
    {
        float[,] unseen = new float[1, 1];
        foreach (long player in new[] { 5, 6 })
        {
            Account.Credentials = new(player, "secret");
            PlayerPrefsWrapper.ClaimFor(player, isNew: true, []);
            PlayerPrefsWrapper.SaveTactics($"tactics of {player}");
            PlayerPrefsWrapper.SaveMapFog("plains", new[,] { { 1f } });
        }

        Account.Credentials = new(5, "another secret");
        PlayerPrefsWrapper.ClaimFor(5, isNew: true, []);

        Assert.Equal("", PlayerPrefsWrapper.GetTactics());
        Assert.Same(unseen, PlayerPrefsWrapper.GetMapFog("plains", unseen));
    }

    [Fact]
    public void If_all_records_were_missing_for_a_time_the_current_account_is_restored_before_the_last_guest()
    {
        Credentials current = Account.Credentials = new(6, "secret");
        Credentials guest = Account.BackupCredentials = new(5, "secret");

        Account.RejectCredentials(current); // at the start of the game
        Account.RejectCredentials(guest); // when the player starts a new town

        Assert.Equal([guest, current], Account.RejectedCredentials);
    }

    [Fact]
    public void Clearing_the_preferences_deletes_everything_except_the_account()
    {
        Account.Credentials = Account.BackupCredentials = new(5, "secret");
        Assert.True(PlayerPrefsWrapper.CheckFirstTimeDeviceLaunch());
        Assert.False(PlayerPrefsWrapper.CheckFirstTimeDeviceLaunch());

        PlayerPrefsWrapper.ClearPlayerPrefsExceptCredentials();

        Assert.Equal("""{"Id":5,"Token":"secret"}""", OxmirePlayerPrefs.GetString("credentials"));
        Assert.Equal(default, Account.BackupCredentials);
        Assert.True(PlayerPrefsWrapper.CheckFirstTimeDeviceLaunch());
    }

    public void Dispose() => stage.Dispose();
}
