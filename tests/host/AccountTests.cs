using System.Text;
using Cinderlot.Host.Records;
using Cinderlot.Tests.Support;
using Google.Protobuf.WellKnownTypes;
using Microsoft.Data.Sqlite;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Backend;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Data.Backend;
using static Zelkor.Proto.Data.ServiceAccountBindingStatus;

namespace Cinderlot.Host.Tests;

public class AccountTests : HostTest
{
    public enum SignInEnd
    {
        Unbound,
        Moved,
        Replaced,
    }

    private const PlayerServiceType Service = PlayerServiceType.ServiceTypeGoogleplay;
    private static readonly ServiceCredentials SignIn = new(Service, "", "first secret");
    private static readonly ServiceCredentials OtherSignIn = new(Service, "", "second secret");

    [Theory]
    [InlineData("09_41_07", false, RegisterStatus.RegisterSuccess, 1)]
    [InlineData("09_41_07", true, RegisterStatus.RegisterSuccess, 0)]
    [InlineData("thirteen_long", false, RegisterStatus.RegisterNicknameTooLong, 0)]
    [InlineData("a b", false, RegisterStatus.RegisterNicknameDoesntMatchPattern, 0)]
    [InlineData("abc\n", false, RegisterStatus.RegisterNicknameDoesntMatchPattern, 0)]
    [InlineData("", false, RegisterStatus.RegisterNicknameDoesntMatchPattern, 0)]
    public async Task A_registration_makes_an_account_only_for_a_good_name(string name, bool dryRun, RegisterStatus status, int accounts)
    {
        RegisterResponse response = await (await ConnectAsync()).RegisterAsync(new RegisterRequest(name, HostClient.Device, dryRun));

        using var records = OpenRecords();
        Assert.Equal((status, accounts), (response.Status, response.Credentials.Id));
        Assert.Equal(accounts, records.Number($"SELECT count(*) FROM account"));
    }

    [Fact]
    public async Task Who_cannot_register_for_trouble_with_the_disk_can_be_told_of_it_until_he_comes_in()
    {
        HostClient client = await ConnectAsync();
        using (var records = OpenRecords())
        using (records.BeginTransaction())
        {
            Assert.Equal(RegisterStatus.RegisterUnknownError, await RegisterAsync());
            Assert.Equal(StorageTrouble.InUse, StorageDiagnosis.Of((await HostAsync()).EntryFailure));
        }

        Assert.Equal(RegisterStatus.RegisterSuccess, await RegisterAsync());
        Assert.Null((await HostAsync()).EntryFailure);

        async Task<RegisterStatus> RegisterAsync() => (await client.RegisterAsync(new RegisterRequest("Anna", HostClient.Device))).Status;
    }

    [Theory]
    [InlineData(false, RegisterStatus.RegisterSuccess)]
    [InlineData(true, RegisterStatus.RegisterNicknameTaken)]
    public async Task Two_guests_share_a_name_unless_names_are_unique(bool unique, RegisterStatus second)
    {
        Settings.UniqueNicknames = unique;
        HostClient client = await ConnectAsync();
        await client.RegisterAsync(new RegisterRequest("Twin", HostClient.Device));

        Assert.Equal(second, (await client.RegisterAsync(new RegisterRequest("Twin", HostClient.Device))).Status);
        Assert.Equal(unique, (await client.GetProjectSettingsAsync()).OnlyUniqueNicknames);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_player_takes_anothers_name_only_where_names_may_repeat(bool unique)
    {
        Settings.UniqueNicknames = unique;
        HostClient anna = await ConnectAsync();
        await anna.RegisterAsync(new RegisterRequest("Anna", HostClient.Device));
        IPlayer player = SessionOf(await PlayAsync()).Player;

        Assert.Equal(!unique, await player.TryRenameAsync("anna"));
        Assert.Equal(unique ? "Tester" : "anna", player.Nickname);
        Assert.True(await player.TryRenameAsync("Bella"));
        Assert.True(await player.TryRenameAsync("BELLA")); // his own in other letters
    }

    [Fact]
    public async Task No_token_reaches_the_disk_or_the_log()
    {
        HostClient client = await PlayAsync();
        await SessionOf(client).Player.BindServiceAccount(SignIn, overwrite: false);
        Credentials restored = (await (await ConnectAsync()).RestoreAccountAsync(SignIn)).Credentials;
        await StopAsync();

        string kept = string.Concat(Directory.GetFiles(Folder.Data).Select(file => Encoding.Latin1.GetString(File.ReadAllBytes(file))))
            + string.Concat(Log.Lines.Select(line => line.Text));
        Assert.Contains("Tester", kept);
        Assert.All([client.Account.Token, restored.Token, SignIn.ServiceToken], token => Assert.DoesNotContain(token!, kept));
    }

    [Fact]
    public async Task A_forged_token_neither_logs_in_nor_throws_the_owner_out()
    {
        HostClient owner = await PlayAsync();
        HostClient other = await PlayAsync();
        Credentials forged = owner.Account with { Token = other.Account.Token };

        Assert.Equal(PlayerLoadStatus.WrongCredentials, await TryLoginAsync(forged));
        Assert.Equal(AccountDeletionStatus.DeleteAccountLoadFailed, await (await ConnectAsync()).DeleteAccount(forged));
        Assert.Equal("", await owner.ReadAsync());
    }

    [Fact]
    public async Task A_locked_database_is_an_error_and_not_a_reason_to_forget_the_account()
    {
        HostClient client = await PlayAsync();
        await client.CloseSessionAsync();

        using (var records = OpenRecords())
        using (records.BeginTransaction())
            Assert.Equal(PlayerLoadStatus.Error, await TryLoginAsync(client.Account));

        Assert.Equal(PlayerLoadStatus.Ok, await TryLoginAsync(client.Account));
    }

    [Fact]
    public async Task An_account_is_deleted_whole_but_not_while_it_plays()
    {
        HostClient client = await PlayAsync();
        HostClient searcher = await PlayAsync();
        await SessionOf(client).Player.UpdatePublicProfileAsync(new PlayerPublicProfileChange<StringValue>(0, new()));
        await SessionOf(client).Player.BindServiceAccount(SignIn, overwrite: false);
        IDataLayer data = SessionOf(searcher).Context.DataLayer;

        Assert.Equal(AccountDeletionStatus.DeleteAccountIsLocked, await (await ConnectAsync()).DeleteAccount(client.Account));
        Assert.Equal(1, await data.GetPublicProfilesCountAsync(new(0)));

        await client.CloseSessionAsync();
        Assert.Equal(AccountDeletionStatus.DeleteSuccess, await client.DeleteAccount(client.Account));
        Assert.Equal(PlayerLoadStatus.WrongCredentials, await TryLoginAsync(client.Account));
        Assert.Equal(RestorationStatus.RestorationAccountNotBound, (await client.RestoreAccountAsync(SignIn)).Status);
        Assert.Equal(0, await data.GetPublicProfilesCountAsync(new(0)));

        // Neither what still waited stays nor what an older host has left of somebody.
        using SqliteConnection records = OpenRecords();
        records.Execute($"INSERT INTO analytics_event (at, name, ints, strings) VALUES ({Time.GetUtcNow().UtcDateTime}, '', '', '')");
        await StopAsync();
        Assert.Equal([searcher.Account.Id], records.Query($"SELECT DISTINCT player_id FROM analytics_event", row => row["player_id"]));
    }

    [Fact]
    public async Task A_blocked_player_is_sent_away_and_stays_out()
    {
        HostClient client = await PlayAsync();
        await (await HostAsync()).BlockAccountAsync(client.Account.Id);

        Assert.Equal(ConnectionErrorReason.ConnectionErrorUnknown, await ReasonAsync(client));
        Assert.Equal(PlayerLoadStatus.Blocked, await TryLoginAsync(client.Account));
    }

    [Fact]
    public async Task A_player_whom_the_operator_deletes_is_sent_away_and_his_last_save_does_not_bring_him_back()
    {
        HostClient client = await PlayAsync();
        await (await HostAsync()).DeleteAccountAsync(client.Account.Id);

        Assert.Equal(ConnectionErrorReason.ConnectionErrorUnknown, await ReasonAsync(client));
        Assert.Equal(PlayerLoadStatus.WrongCredentials, await TryLoginAsync(client.Account));
        Assert.Empty(Log.Errors);
    }

    [Fact]
    public async Task A_sign_in_opens_one_account_until_it_is_taken_over()
    {
        IPlayer first = SessionOf(await PlayAsync()).Player;
        IPlayer second = SessionOf(await PlayAsync()).Player;

        Assert.Equal(BindingSuccess, (await first.BindServiceAccount(SignIn, overwrite: false)).Status);
        Assert.Equal(BindingSuccess, (await first.BindServiceAccount(SignIn, overwrite: false)).Status);
        Assert.Equal(BindingServiceAlreadyBound, (await first.BindServiceAccount(OtherSignIn, overwrite: false)).Status);
        Assert.Equal(BindingAlreadyBoundToAnotherAccount, (await second.BindServiceAccount(SignIn, overwrite: false)).Status);

        Assert.Equal(first.Id, (await second.BindServiceAccount(SignIn, overwrite: true)).PreviousBoundAccount);
        Assert.Equal([Service], second.ServiceAccountBindings.Keys);
        Assert.Equal(ServiceAccountUnbindingStatus.UnbindingNotfound, (await first.UnbindServiceAccount(Service)).Status);
        Assert.Equal(ServiceAccountUnbindingStatus.UnbindingSuccess, (await second.UnbindServiceAccount(Service)).Status);
    }

    [Theory]
    [InlineData(SignInEnd.Unbound)]
    [InlineData(SignInEnd.Moved)]
    [InlineData(SignInEnd.Replaced)]
    public async Task Who_came_in_by_a_sign_in_stays_out_once_it_opens_the_account_no_more(SignInEnd end)
    {
        HostClient owner = await PlayAsync();
        IPlayer player = SessionOf(owner).Player;
        await player.BindServiceAccount(SignIn, overwrite: false);
        Credentials friend = (await (await ConnectAsync()).RestoreAccountAsync(SignIn)).Credentials;

        if (end == SignInEnd.Unbound) await player.UnbindServiceAccount(Service);
        else if (end == SignInEnd.Replaced) await player.BindServiceAccount(OtherSignIn, overwrite: true);
        else await SessionOf(await PlayAsync()).Player.BindServiceAccount(SignIn, overwrite: true);

        Assert.Equal(PlayerLoadStatus.WrongCredentials, await TryLoginAsync(friend));
        Assert.Equal(PlayerLoadStatus.Ok, await TryLoginAsync(owner.Account));
    }

    [Fact]
    public async Task Who_unbinds_the_sign_in_that_he_came_by_locks_out_all_others_but_not_himself()
    {
        HostClient owner = await PlayAsync();
        await SessionOf(owner).Player.BindServiceAccount(SignIn, overwrite: false);
        Credentials[] restored = [(await RestoreAsync()).Credentials, (await RestoreAsync()).Credentials];

        await SessionOf(await PlayAsync(restored[0])).Player.UnbindServiceAccount(Service);

        Assert.Equal(PlayerLoadStatus.Ok, await TryLoginAsync(restored[0]));
        Assert.Equal(PlayerLoadStatus.WrongCredentials, await TryLoginAsync(restored[1]));

        async Task<RestoreAccountResponse> RestoreAsync() => await (await ConnectAsync()).RestoreAccountAsync(SignIn);
    }

    [Fact]
    public async Task Each_restore_adds_a_token_and_the_newest_ten_count()
    {
        HostClient client = await PlayAsync();
        await SessionOf(client).Player.BindServiceAccount(SignIn, overwrite: false);
        await client.CloseSessionAsync();

        for (int device = 2; device <= 10; device++) await client.RestoreAccountAsync(SignIn);
        Assert.Equal(PlayerLoadStatus.Ok, await TryLoginAsync(client.Account));

        RestoreAccountResponse newest = await client.RestoreAccountAsync(SignIn);
        Assert.Equal(PlayerLoadStatus.WrongCredentials, await TryLoginAsync(client.Account));
        Assert.Equal((client.Account.Id, PlayerLoadStatus.Ok), (newest.Credentials.Id, await TryLoginAsync(newest.Credentials)));
    }

    [Theory]
    [InlineData(PlayerServiceType.ServiceTypeFacebook, "", "made up")] // has no verifier
    [InlineData(Service, "", "")]
    [InlineData(Service, "somebody else", "made up")]
    public async Task A_sign_in_that_proves_nothing_neither_binds_nor_restores(PlayerServiceType service, string userId, string token)
    {
        Settings.LocalSignIn = "GooglePlay";
        var signIn = new ServiceCredentials(service, userId, token);

        Assert.Equal(BindingAccountVerificationFailed, (await SessionOf(await PlayAsync()).Player.BindServiceAccount(signIn, true)).Status);
        Assert.Equal(
            RestorationStatus.RestorationAccountVerificationFailed, (await (await ConnectAsync()).RestoreAccountAsync(signIn)).Status);
    }

    [Theory]
    [InlineData("1", BindingAccountVerificationFailed)]
    [InlineData("5BD0E3C27F14A6985BD0E3C27F14A6985BD0E3C27F14A6985BD0E3C27F14A698", BindingSuccess)]
    public async Task A_host_that_strangers_reach_takes_the_keys_that_the_game_cuts_and_none_that_could_be_guessed(
        string key, ServiceAccountBindingStatus status)
    {
        const string Project = "0815";
        var certificate = new HostCertificate();
        (Settings.WebAddress, Settings.PublicIp) = ("0.0.0.0:0", "192.0.2.1");
        (Settings.ProjectToken, Settings.Certificate) = (Project, certificate.WriteTo(Folder));
        BackendConfigurationClient game = HostClient.Configure();
        (game.ProjectCredentials, game.Tls) = (new(1, Project), certificate.Trust);
        HostClient player = await (await ConnectAsync(game)).PlayAsync();

        Assert.Equal(status, (await SessionOf(player).Player.BindServiceAccount(new(Service, "", key), overwrite: false)).Status);
    }
}
