using Brassfold.Cinderlot.Model.Creatures.Hero;
using NSubstitute;
using Account = Brassfold.Common.PlayerPrefsWrapper;

namespace Cinderlot.Client.Model.Tests.Preferences;

public sealed class PreferencesTests : IDisposable
{
    private readonly Stage stage = new();

    [Fact]
    public void A_squad_keeps_its_empty_slots_and_the_fog_its_shape()
    {
        var hero = Substitute.For<IHero>();
        hero.Id.Returns(7UL);
        float[,] fog = { { 0, 0.5f, 1 }, { 1, 1, 0 } };

        PlayerPrefsWrapper.SaveSquadExpedition([null, hero]);
        PlayerPrefsWrapper.SaveMapFog("plains", fog);

        Assert.Equal([PlayerPrefsWrapper.NoHero, 7], PlayerPrefsWrapper.TakeSquadExpedition());
        Assert.Equal(fog, PlayerPrefsWrapper.GetMapFog("plains", new float[0, 0]));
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
