using Brassfold.Cinderlot.Model.Creatures.Hero;
using NSubstitute;
using Account = Brassfold.Common.PlayerPrefsWrapper;

namespace Cinderlot.Client.Model.Tests.Preferences;

public sealed class PreferencesTests : IDisposable
{
    private readonly Stage stage = new();

    [Fact]
    public void A_squad_keeps_its_empty_slots()
    {
        var hero = Substitute.For<IHero>();
        hero.Id.Returns(7UL);

        PlayerPrefsWrapper.SaveSquadExpedition([null, hero]);

        Assert.Equal([PlayerPrefsWrapper.NoHero, 7], PlayerPrefsWrapper.TakeSquadExpedition());
    }

    [Fact]
    public void An_explored_map_is_found_again_only_by_its_player_and_only_if_it_still_fits()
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
    public void Players_who_take_turns_on_a_device_each_keep_the_land_that_they_explored()
    {
        float[,] unseen = new float[1, 2];
        OxmirePlayerPrefs.SetString("map-fog-plains", "[[1,0]]"); // as it was stored before anybody's was set aside
        OxmirePlayerPrefs.SetString("map-fog-plains-player", "5");

        Explore(player: 6, found: unseen, left: new[,] { { 0, 1f } });
        Explore(player: 5, found: new[,] { { 1, 0f } }, left: new[,] { { 0.5f, 0 } });
        Explore(player: 5, found: new[,] { { 0.5f, 0 } }, left: new[,] { { 0, 0f } });
        Explore(player: 6, found: new[,] { { 0, 1f } }, left: new[,] { { 0, 0.5f } });
        Explore(player: 5, found: new[,] { { 0, 0f } }, left: new[,] { { 0, 0f } });
        Explore(player: 6, found: new[,] { { 0, 0.5f } }, left: unseen);

        void Explore(long player, float[,] found, float[,] left)
        {
            Account.Credentials = new(player, "secret");
            Assert.Equal(found, PlayerPrefsWrapper.GetMapFog("plains", unseen));
            PlayerPrefsWrapper.SaveMapFog("plains", left);
        }
    }

    [Fact]
    public void Clearing_spares_only_the_account()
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
