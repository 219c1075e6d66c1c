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
