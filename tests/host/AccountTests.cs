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
    public async Task Only_a_registration_with_a_valid_name_adds_an_account(string name, bool dryRun, RegisterStatus status, int accounts)
    {
        RegisterResponse response = await (await ConnectAsync()).RegisterAsync(new RegisterRequest(name, HostClient.Device, dryRun));

        using var records = OpenRecords();
        Assert.Equal((status, accounts), (response.Status, response.Credentials.Id));
        Assert.Equal(accounts, records.Number($"SELECT count(*) FROM account"));
    }

    [Fact]
    public async Task After_a_failed_registration_the_host_reports_the_error_until_a_registration_succeeds()
    {
        HostClient client = await ConnectAsync();
        using (var records = OpenRecords())
        using (records.BeginTransaction())
        {
            Assert.Equal(RegisterStatus.RegisterUnknownError, await RegisterAsync());
            Assert.Equal(StorageProblem.InUse, StorageDiagnosis.Of((await HostAsync()).LoginFailure));
        }

        Assert.Equal(RegisterStatus.RegisterSuccess, await RegisterAsync());
        Assert.Null((await HostAsync()).LoginFailure);

        async Task<RegisterStatus> RegisterAsync() => (await client.RegisterAsync(new RegisterRequest("Anna", HostClient.Device))).Status;
    }

    [Theory]
    [InlineData(false, RegisterStatus.RegisterSuccess)]
    [InlineData(true, RegisterStatus.RegisterNicknameTaken)]
    public async Task Two_players_can_have_the_same_name_unless_names_must_be_unique(bool unique, RegisterStatus second)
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
    public async Task A_player_can_use_the_name_of_another_player_only_if_names_need_not_be_unique(bool unique)
    {
        Settings.UniqueNicknames = unique;
        HostClient anna = await ConnectAsync();
        await anna.RegisterAsync(new RegisterRequest("Anna", HostClient.Device));
        IPlayer player = SessionOf(await PlayAsync()).Player;

        Assert.Equal(!unique, await player.TryRenameAsync("anna"));
        Assert.Equal(unique ? "Tester" : "anna", player.Nickname);
        Assert.True(await player.TryRenameAsync("Bella"));
        Assert.True(await player.TryRenameAsync("BELLA")); // the player's own name in capital letters
    }

    [Fact]
    public async Task No_token_is_written_to_the_disk_or_the_log()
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
    public async Task A_client_with_a_forged_token_can_neither_log_in_nor_disconnect_the_owner_of_the_account()
    {
        HostClient owner = await PlayAsync();
        HostClient other = await PlayAsync();
        Credentials forged = owner.Account with { Token = other.Account.Token };

        Assert.Equal(PlayerLoadStatus.WrongCredentials, await TryLoginAsync(forged));
        Assert.Equal(AccountDeletionStatus.DeleteAccountLoadFailed, await (await ConnectAsync()).DeleteAccount(forged));
        Assert.Equal("", await owner.ReadAsync());
    }

    [Fact]
    public async Task A_token_stays_valid_if_a_login_fails_because_the_database_is_locked()
    {
        HostClient client = await PlayAsync();
        await client.CloseSessionAsync();

        using (var records = OpenRecords())
        using (records.BeginTransaction())
            Assert.Equal(PlayerLoadStatus.Error, await TryLoginAsync(client.Account));

        Assert.Equal(PlayerLoadStatus.Ok, await TryLoginAsync(client.Account));
    }

    [Fact]
    public async Task An_account_is_deleted_with_all_its_data_but_not_while_its_player_is_logged_in()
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

        // Both the queued events of the deleted player and the events without a player, which older hosts kept, must be deleted.
        using SqliteConnection records = OpenRecords();
        records.Execute($"INSERT INTO analytics_event (at, name, ints, strings) VALUES ({Time.GetUtcNow().UtcDateTime}, '', '', '')");
        await StopAsync();
        Assert.Equal([searcher.Account.Id], records.Query($"SELECT DISTINCT player_id FROM analytics_event", row => row["player_id"]));
    }

    [Fact]
    public async Task A_blocked_player_is_disconnected_and_cannot_log_in()
    {
        HostClient client = await PlayAsync();
        await (await HostAsync()).BlockAccountAsync(client.Account.Id);

        Assert.Equal(ConnectionErrorReason.ConnectionErrorUnknown, await ReasonAsync(client));
        Assert.Equal(PlayerLoadStatus.Blocked, await TryLoginAsync(client.Account));
    }

    [Fact]
    public async Task A_deleted_player_is_disconnected_and_the_last_save_does_not_restore_the_account()
    {
        HostClient client = await PlayAsync();
        await (await HostAsync()).DeleteAccountAsync(client.Account.Id);

        Assert.Equal(ConnectionErrorReason.ConnectionErrorUnknown, await ReasonAsync(client));
        Assert.Equal(PlayerLoadStatus.WrongCredentials, await TryLoginAsync(client.Account));
        Assert.Empty(Log.Errors);
    }

    [Fact]
    public async Task A_sign_in_is_linked_to_one_account_until_another_account_takes_it_over()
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
    public async Task Devices_that_used_a_sign_in_lose_access_when_the_sign_in_is_unlinked(SignInEnd end)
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
    public async Task A_device_that_unlinks_a_sign_in_can_log_in_again_but_other_devices_with_this_sign_in_cannot()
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
    public async Task Only_the_newest_ten_tokens_for_sign_ins_are_valid_and_the_token_of_the_first_device_stays_valid()
    {
        HostClient client = await PlayAsync();
        await SessionOf(client).Player.BindServiceAccount(SignIn, overwrite: false);
        await client.CloseSessionAsync();

        Credentials oldest = (await client.RestoreAccountAsync(SignIn)).Credentials;
        for (int login = 2; login <= 10; login++) await client.RestoreAccountAsync(SignIn);
        Assert.Equal(PlayerLoadStatus.Ok, await TryLoginAsync(oldest));

        Credentials newest = (await client.RestoreAccountAsync(SignIn)).Credentials;
        Assert.Equal(PlayerLoadStatus.WrongCredentials, await TryLoginAsync(oldest));
        Assert.Equal((client.Account.Id, PlayerLoadStatus.Ok), (newest.Id, await TryLoginAsync(newest)));
        Assert.Equal(PlayerLoadStatus.Ok, await TryLoginAsync(client.Account));
    }

    [Theory]
    [InlineData(PlayerServiceType.ServiceTypeFacebook, "", "made up")] // the host has no verifier for this service
    [InlineData(Service, "", "")]
    [InlineData(Service, "another user", "made up")]
    public async Task An_invalid_sign_in_can_neither_be_linked_nor_restore_an_account(
        PlayerServiceType service, string userId, string token)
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
    public async Task A_public_host_accepts_only_sign_in_keys_that_the_game_has_generated(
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
