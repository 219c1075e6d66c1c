using Brassfold.Cinderlot.Model.Arena;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Reward;
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.Tests.Records;
using Brassfold.Cinderlot.ViewModel;
using Brassfold.Cinderlot.ViewModel.Currencies;
using Brassfold.Cinderlot.ViewModel.Downtown;
using Brassfold.Cinderlot.ViewModel.Reward;
using Brassfold.Common.Model.Account;
using Brassfold.Common.Model.Connection;
using Brassfold.Common.Model.Loading;
using Brassfold.Common.Model.Settings;
using Microsoft.Data.Sqlite;
using Zelkor.Proto.Data;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class AccountTests : IDisposable
{
    private const PlayerServiceType BrassKey = PlayerServiceType.ServiceTypeGoogleplay;

    /// <summary>An SQL statement that makes all account tokens invalid. If it is executed again, they are valid again.</summary>
    private const string ToggleTokens =
        "UPDATE account_token SET token_hash = iif(length(token_hash) = 32, CAST(token_hash || 0 AS BLOB), substr(token_hash, 1, 32))";

    private const string BlockOrUnblock = "UPDATE account SET blocked = NOT blocked";

    private readonly TestClient game = TestClient.Play(seed => seed.Veteran());

    private IAccountInfo Account => game.Get<IAccountManager>().Account;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("", "")]
    [InlineData("\uFEFF", "\r\n")] // some editors add these characters
    [InlineData("\n  ", " \n\n")] // a text copied from an email may contain these
    public void If_the_preferences_are_lost_the_player_can_restore_the_account_with_its_key(string before, string after)
    {
        long id = game.PlayerId;
        BindBrassKey();

        game.Quit();
        string key = Assert.Single(Directory.GetFiles(game.Device.PersistentDataPath, "*.key"));
        File.WriteAllText(key, before + File.ReadAllText(key) + after);
        game.Preferences.DeleteAll();
        game.Launch().RunUntil<IPrivacyPolicyState>();
        game.Get<IPrivacyPolicyModel>().Accept();
        Choose(login => login.LoginPlayService());

        Assert.Equal(id, game.PlayerId);
        Assert.Equal([BrassKey], Account.AssociatedServices);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("\0\0\0")] // some disks leave such a file after a power cut
    [InlineData("another machine's")]
    public void On_a_local_host_the_player_can_open_the_last_town_even_if_the_account_key_is_missing_or_invalid(string? left)
    {
        long id = game.PlayerId;
        BindBrassKey();
        LogOut();
        ReplaceKeyFile(left);
        game.Get<ClientSettings>().LocalAccounts = new LocalAccounts(game.Host.Backend);

        game.Get<ILoginModel>().LoginPlayService();
        game.RunUntil<NewKeyState>();
        game.Connection.Cut();
        game.RunUntil<ISwitchAccountEntryState>();
        game.Get<ILoginModel>().LoginPlayService();
        game.RunUntil<NewKeyState>();
        game.Get<NewKeyViewModel>().OpenLastAccount();
        game.RunUntil<DowntownState>();
        game.Settle();
        Assert.Equal(id, game.PlayerId);

        LogOut();
        Choose(login => login.LoginPlayService());
        Assert.Equal(id, game.PlayerId);
    }

    [Theory]
    [InlineData(true, null)]
    [InlineData(false, null)] // a public host does not reveal the accounts of other players
    [InlineData(false, "\0\0\0")]
    public void The_player_can_start_a_new_town_if_the_account_key_is_missing_or_invalid(bool isOwnMachine, string? left)
    {
        long id = game.PlayerId;
        BindBrassKey();
        LogOut();
        ReplaceKeyFile(left);
        if (isOwnMachine) game.Get<ClientSettings>().LocalAccounts = new LocalAccounts(game.Host.Backend);

        game.Get<ILoginModel>().LoginPlayService();
        game.RunUntil<NewKeyState>();
        Assert.Equal(isOwnMachine, game.Get<NewKeyViewModel>().CanOpenLastAccount.Value);
        game.Get<NewKeyViewModel>().Login();

        game.RunUntil<DowntownState>();
        Assert.True(game.Session.NewPlayer);
        Assert.NotEqual(id, game.PlayerId);
    }

    [Fact]
    public void If_a_guest_links_a_new_account_key_the_key_opens_the_town_of_this_guest_and_no_older_one()
    {
        long id = game.PlayerId;
        BindBrassKey();
        LogOut();
        ReplaceKeyFile(null);
        game.Get<ClientSettings>().LocalAccounts = new LocalAccounts(game.Host.Backend);
        Choose(login => login.LoginGuest());
        long guest = game.PlayerId;
        Assert.NotEqual(id, guest);

        BindBrassKey();
        LogOut();
        Choose(login => login.LoginPlayService());
        Assert.Equal(guest, game.PlayerId);
    }

    [Fact]
    public void A_guest_who_has_logged_out_can_return_to_the_town_by_linking_an_account_key()
    {
        long id = game.PlayerId;
        LogOut();

        Choose(login => login.LoginPlayService());

        Assert.Equal(id, game.PlayerId);
        game.CutAndReconnect();
    }

    [Fact]
    public void Logging_out_right_after_a_lost_connection_shows_the_login_window()
    {
        game.Connection.Cut();
        Assert.True(SpinWait.SpinUntil(() => !game.Get<IConnectionManager>().IsReady, TimeSpan.FromMinutes(1)));
        LogOut();
        game.RunUntil<SwitchAccountEntryState>();
        game.RunFor(TimeSpan.FromSeconds(1)); // the lost connection must not open another window
        Assert.IsType<SwitchAccountEntryState>(game.Window);
    }

    [Fact]
    public void A_player_who_has_an_account_key_can_use_it_instead_of_creating_a_new_guest()
    {
        long id = game.PlayerId;
        BindBrassKey();
        LogOut();
        game.RunUntil<ISwitchAccountEntryState>();

        game.Get<ILoginModel>().LoginGuest();
        Assert.IsType<NewAccountDialogueState>(game.Window);
        game.GoBack();
        game.Connection.Cut();
        game.RunUntil(() => game.Window is not ISwitchAccountEntryState);
        Choose(login => login.LoginPlayService());

        Assert.Equal(id, game.PlayerId);
    }

    [Fact]
    public void Pending_rewards_of_the_previous_player_are_not_shown_to_a_new_guest()
    {
        var window = game.Get<ICommonRewardCanvasViewModel>();
        var rewards = game.Get<IRewardModel>();
        BindBrassKey();
        LogOut();

        // Adds two rewards, so that one is shown and the other is still waiting when the next player logs in.
        foreach (int coins in (int[])[70, 900])
            rewards.AddRewardToQueue(new(RewardSourceEnum.Quests) { Currency = [new CurrencyInfo(CurrencyEnum.Soft, coins)] });
        rewards.ApplyQueueReward();
        Assert.True(window.IsActive.Value);
        Choose(login => login.LoginGuest());

        Assert.False(window.IsActive.Value || rewards.HasReward);
        Assert.Equal(game.Balance(CurrencyEnum.Soft), game.Get<IPlayerCurrenciesViewModel>().Currencies[CurrencyEnum.Soft].Value);
    }

    [Fact]
    public void A_guest_can_still_log_in_to_the_same_town_after_an_account_key_could_not_be_linked()
    {
        long id = game.PlayerId;
        FailToLinkKey();
        Assert.Equal("bind_account_failed_title", game.Get<IConnectionLostViewModel>().TitleText.Value);
        game.Get<IConnectionLostViewModel>().Reconnect();
        Choose(login => login.LoginGuest());

        Assert.Equal(id, game.PlayerId);
    }

    [Fact]
    public void If_the_host_stops_while_an_account_key_is_being_linked_the_player_sees_a_clear_message()
    {
        LogOut();
        var loading = game.Get<ILoadingProgressModel>();
        loading.Status.Bind(step =>
        {
            if (step == "loading_login_bind") game.Connection.Requests.Hold();
        });

        game.Get<ILoginModel>().LoginPlayService();
        game.RunUntil(() => game.Connection.Requests.IsHolding);
        game.Await(game.Host.Backend.DisposeAsync().AsTask());
        game.RunUntil(() => game.Place is IConnectionLostState && loading.Empty.Value);

        Assert.Equal(
            game.Get<ILocalization>().GetText("connection_lost_message"), game.Get<IConnectionLostViewModel>().MessageText.Value);
    }

    /// <param name="lostSteps">The steps of the login at which the connection is lost, one in each attempt.</param>
    [Theory]
    [InlineData("loading_login_bind")]
    [InlineData("loading_login_bind", "loading_login_session")]
    public void If_the_connection_is_lost_while_a_new_town_is_being_linked_the_next_guest_still_gets_a_town_of_his_own(
        params string[] lostSteps)
    {
        BindBrassKey();
        LogOut();
        ReplaceKeyFile(null);
        string? lostStep = null;
        game.Get<ILoadingProgressModel>().Status.Bind(step =>
        {
            if (step == lostStep) game.Connection.Responses.Hold();
        });

        foreach (string step in lostSteps)
        {
            game.RunUntil<ISwitchAccountEntryState>();
            lostStep = step;
            game.Get<ILoginModel>().LoginPlayService();
            if (step == lostSteps[0])
            {
                game.RunUntil<NewKeyState>();
                game.Get<NewKeyViewModel>().Login();
            }

            game.RunUntil(() => game.Connection.Responses.IsHolding);
            lostStep = null;
            game.Connection.Cut();
            game.RunUntil(() => game.Place is IConnectionLostState or DowntownState || game.Window is ISwitchAccountEntryState);
            if (game.Place is IConnectionLostState) game.Get<IConnectionLostViewModel>().Reconnect();
        }

        game.RunUntil(() => game.Place is DowntownState || game.Window is ISwitchAccountEntryState);
        if (game.Place is not DowntownState) Choose(login => login.LoginPlayService());
        game.Settle();
        long id = game.PlayerId;

        LogOut();
        Choose(login => login.LoginGuest());
        Assert.NotEqual(id, game.PlayerId);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_guest_can_switch_to_another_account_and_later_return_to_the_guest_account(bool deletesTheOther)
    {
        long keyHolder = game.PlayerId;
        BindBrassKey();
        LogOut();
        Choose(login => login.LoginGuest());
        long guest = game.PlayerId;
        Assert.NotEqual(keyHolder, guest);

        game.Get<INestedStateMachine>().Event(DowntownEntryState.OpenSettings);
        game.Get<ISettingsModel>().BindPlayService();
        game.RunUntil<OtherAccountState>();
        game.Get<IMessage>().Accept();
        game.RunUntil(() => game.PlayerId == keyHolder && game.Place is DowntownState);
        game.Settle();
        Assert.False(Account.NewAccount);

        if (deletesTheOther) DeleteAccount();
        else LogOut();
        Choose(login => login.LoginGuest());
        Assert.Equal(guest, game.PlayerId);
    }

    [Fact]
    public void A_visited_building_is_not_marked_as_new_again_after_the_player_has_switched_between_accounts()
    {
        var board = game.Get<IMissionsBuildingViewModel>();
        Assert.True(board.NewNotification.Value.Value);
        board.Open();
        game.GoBack();
        BindBrassKey();
        LogOut();
        Choose(login => login.LoginGuest());

        LogOut();
        Choose(login => login.LoginPlayService());
        Assert.False(board.NewNotification.Value.Value);

        game.LogIn();
        Assert.False(game.Get<IMissionsBuildingViewModel>().NewNotification.Value.Value);
    }

    [Fact]
    public void The_common_windows_are_already_loaded_while_the_player_reads_the_privacy_policy()
    {
        game.Quit();
        game.Preferences.DeleteAll();

        game.Launch().RunUntil<IPrivacyPolicyState>();

        Assert.True(game.Get<ISceneManager>().CommonLoaded());
    }

    [Fact]
    public void A_deleted_guest_account_causes_only_one_failed_login()
    {
        long id = game.PlayerId;
        LogOut();
        game.Await(game.Host.Backend.DeleteAccountAsync(id));

        game.Get<ILoginModel>().LoginPlayService();
        game.RunUntil<IConnectionLostState>();
        game.Get<IConnectionLostViewModel>().Reconnect();
        Choose(login => login.LoginPlayService());

        Assert.True(game.Session.NewPlayer);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void If_the_town_on_a_local_host_was_deleted_the_player_can_start_a_new_one(bool hasKey)
    {
        long id = game.PlayerId;
        if (hasKey) BindBrassKey();
        LogOut();
        game.Await(game.Host.Backend.DeleteAccountAsync(id));
        game.Get<ClientSettings>().LocalAccounts = new LocalAccounts(game.Host.Backend);

        game.Get<ILoginModel>().LoginGuest();
        game.RunUntil<DowntownState>();

        Assert.True(game.Session.NewPlayer);
        Assert.False(Account.LogoutLosesOlderGuest);
    }

    [Fact]
    public void A_player_whose_login_was_temporarily_rejected_returns_to_the_old_town_even_after_starting_a_new_one()
    {
        long id = game.PlayerId;
        game.Quit();
        ChangeRecords(ToggleTokens);
        game.Launch().RunUntil<IConnectionLostState>();
        game.Get<IConnectionLostViewModel>().Reconnect();
        Choose(login => login.LoginGuest());
        Assert.NotEqual(id, game.PlayerId);

        game.Quit();
        ChangeRecords(ToggleTokens);
        game.Launch().RunUntil<DowntownState>();

        Assert.Equal(id, game.PlayerId);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_new_player_does_not_inherit_the_explored_maps_and_lessons_of_a_lost_player_with_the_same_ID(bool losesFirstSnapshot)
    {
        using var host = new TestHost(TestWorld.Authored);
        TestClient device = host.AddClient().LogIn(StoryRecord.Write(host.Stuff, seed: 1, host.Clock));
        long id = device.PlayerId;
        Model.PlayerPrefsWrapper.SaveMapFog("map", new float[1, 1]);
        Assert.True(device.Get<ITutorialModel>().IsNeedCombat2);

        // After the records were lost or replaced by a backup, the host assigns the same ID again.
        device.Await(host.Backend.DeleteAccountAsync(id));
        ChangeRecords("UPDATE sqlite_sequence SET seq = 0 WHERE name = 'account'", host);
        device.RunUntil<IConnectionLostState>();
        device.Get<IConnectionLostViewModel>().Reconnect();
        device.RunUntil<ISwitchAccountEntryState>();
        bool losesSnapshot = losesFirstSnapshot;
        device.Get<IAccountManager>().OnLogin += _ =>
        {
            if (losesSnapshot) device.Connection.Responses.Hold();
        };
        device.Get<ILoginModel>().LoginGuest();
        if (losesSnapshot)
        {
            device.RunUntil(() => device.Connection.Responses.IsHolding);
            losesSnapshot = false;
            device.Connection.Cut();
            device.RunUntil<IConnectionLostState>();
            device.Get<IConnectionLostViewModel>().Reconnect();
        }

        device.RunUntil(() => device.Place is ILaunchSuccedState);

        Assert.Equal(id, device.PlayerId);
        Assert.Equal(1, Model.PlayerPrefsWrapper.GetMapFog("map", new float[,] { { 1 } })[0, 0]);
        Assert.False(device.Get<ITutorialModel>().IsNeedCombat2);
    }

    [Theory]
    [InlineData(ToggleTokens)]
    [InlineData(BlockOrUnblock)]
    public void After_a_temporarily_rejected_login_the_next_start_logs_the_player_in_automatically(string toggle)
    {
        long id = game.PlayerId;
        game.Quit();
        ChangeRecords(toggle);
        game.Launch().RunUntil<IConnectionLostState>();
        game.Get<IConnectionLostViewModel>().Reconnect();
        game.RunUntil<ISwitchAccountEntryState>();

        game.Quit();
        ChangeRecords(toggle);
        game.Launch().RunUntil<DowntownState>();
        game.Settle();
        Assert.Equal(id, game.PlayerId);
        Assert.Empty(Common.PlayerPrefsWrapper.RejectedCredentials);

        LogOut();
        game.Launch().RunUntil<ISwitchAccountEntryState>();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_player_who_is_blocked_during_the_game_sees_a_message_and_can_return_when_unblocked(bool reportsBug)
    {
        long id = game.PlayerId;
        game.Await(game.Host.Backend.BlockAccountAsync(id));
        game.RunUntil<IConnectionLostState>();
        if (reportsBug) game.Get<IMainStateMachine>().Event(BugReportState.OpenEvent);
        Type open = game.Place!.GetType();
        game.Connection.Cut();
        game.RunFor(TimeSpan.FromSeconds(1)); // the lost connection must not close the message
        Assert.IsType(open, game.Place);
        Assert.Equal("login_failed_title", game.Get<IConnectionLostViewModel>().TitleText.Value);

        game.Quit();
        ChangeRecords(BlockOrUnblock);
        game.Launch().RunUntil<DowntownState>();
        game.Settle();
        Assert.Equal(id, game.PlayerId);
    }

    [Theory]
    [InlineData(true, "login_failed_title")]
    [InlineData(false, "bind_account_failed_title")]
    public void If_the_host_stops_the_reason_for_a_rejected_login_stays_visible_until_the_player_retries(bool isBlocked, string reason)
    {
        if (isBlocked) game.Await(game.Host.Backend.BlockAccountAsync(game.PlayerId));
        else FailToLinkKey();
        game.RunUntil<IConnectionLostState>();
        var window = game.Get<IConnectionLostViewModel>();

        game.Await(game.Host.Backend.StopAsync());
        game.RunFor(TimeSpan.FromSeconds(1));
        Assert.Equal(reason, window.TitleText.Value);

        window.Reconnect();
        game.RunUntil(() => game.Place is IConnectionLostState && window.TitleText.Value != reason);
    }

    [Fact]
    public void If_the_connection_is_lost_while_the_town_loads_the_player_does_not_read_about_an_earlier_rejected_login()
    {
        game.Await(game.Host.Backend.BlockAccountAsync(game.PlayerId));
        game.RunUntil<IConnectionLostState>();
        ChangeRecords(BlockOrUnblock);

        game.Get<IAccountManager>().OnLogin += _ => game.Connection.Requests.Hold();
        var window = game.Get<IConnectionLostViewModel>();
        window.Reconnect();
        game.RunUntil(() => game.Connection.Requests.IsHolding);
        game.Connection.Cut();
        game.RunUntil<IConnectionLostState>();

        Assert.Equal(game.Get<ILocalization>().GetText("disconnected_message"), window.MessageText.Value);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void If_the_connection_is_lost_at_the_start_of_a_battle_the_player_does_not_read_about_an_earlier_failure(bool isKeyRejected)
    {
        if (isKeyRejected)
        {
            game.Await(game.Session.BindService(isOverwrite: false, BrassKey, null, "a lost key"));
            game.Host.ExpectError("AnotherAccountAlreadyBound");
            game.Get<INestedStateMachine>().Event(DowntownEntryState.OpenSettings);
            game.Get<ISettingsModel>().BindPlayService();
            game.RunUntil<LoginFailedState>();
            Assert.Equal("bind_account_failed_another_acc_already_bound", game.Get<IMessageInfo>().TextKey.Value);
            game.Accept();
            game.GoBack();
        }
        else
        {
            game.Host.ExpectError("NoSuchMethod");
            ((Common.ClientSession)game.Session).Send("NoSuchMethod");
            game.RunUntil<IConnectionPendingState>();
            game.RunUntil<DowntownEntryState>();
        }

        game.Get<IMainStateMachine>().Event(DowntownState.OpenArena);
        IArenaModel arena = game.Get<IArenaModel>();
        arena.ClearHeroes();
        arena.SetHero(0, game.Get<ITavernModel>().FreeHeroes[0]);
        game.Connection.Requests.Hold();
        arena.StartBattle();
        game.RunUntil(() => game.Connection.Requests.IsHolding);
        game.Connection.Cut();
        game.RunUntil<IConnectionLostState>();

        Assert.Equal(game.Get<ILocalization>().GetText("disconnected_message"), game.Get<IConnectionLostViewModel>().MessageText.Value);
    }

    [Fact]
    public void If_names_must_be_unique_players_who_register_in_the_same_second_get_different_names()
    {
        using var host = new TestHost(configure: settings => settings.UniqueNicknames = true);
        Installer clock = Installer.Of(game => game.BindInstance<TimeProvider>(new StoppedClock()));

        string?[] names = [.. Enumerable.Range(0, 3).Select(_ => host.AddClient(clock).LogIn().Get<IPlayerInfoModel>().Name.Value)];

        Assert.Equal("09_41_07", names[0]);
        Assert.Distinct(names);
    }

    [Fact]
    public void A_deleted_account_is_removed_from_the_device_and_the_server()
    {
        TestClient second = game.SecondDevice();
        DeleteAccount(meanwhile: () => game.Session.RenamePlayer("Latecomer"));
        Assert.False(Account.Exist);

        second.Launch().RunUntil<IPrivacyPolicyState>();
        second.Get<IPrivacyPolicyModel>().Accept();
        second.RunUntil<IConnectionLostState>();
    }

    [Fact]
    public void If_the_server_rejects_the_deletion_of_an_account_the_player_sees_a_message_and_is_logged_in_again()
    {
        var credentials = Common.PlayerPrefsWrapper.Credentials;
        Common.PlayerPrefsWrapper.Credentials = credentials with { Token = "wrong" };
        RequestDeletion();
        game.RunUntil(() => game.Window is not DeleteAccountState);
        Common.PlayerPrefsWrapper.Credentials = credentials;

        game.RunUntil(() => game.Session.IsPlayerLoaded && game.Connection.ConnectionAttempts == 2 && game.Window is DeleteFailedState);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_unblocked_guest_returns_to_the_old_town_by_logging_out_of_the_new_one(bool restarts)
    {
        long id = game.PlayerId;
        game.Quit();
        ChangeRecords("UPDATE account SET blocked = 1");
        game.Launch().RunUntil<IConnectionLostState>();
        game.Get<IConnectionLostViewModel>().Reconnect();
        Choose(login => login.LoginGuest());
        long second = game.PlayerId;
        Assert.NotEqual(id, second);
        ChangeRecords("UPDATE account SET blocked = 0");
        if (restarts) game.Launch().RunUntil<DowntownState>();
        game.Settle();
        Assert.Equal(second, game.PlayerId);
        game.Get<INestedStateMachine>().Event(DowntownEntryState.OpenSettings);
        game.Get<ISettingsModel>().LogoutGame();
        game.Get<IMessage>().Accept();
        game.RunUntil(() => game.PlayerId == id && game.Place is DowntownState);
        game.Settle();
        Assert.False(Account.NewAccount);
        LogOut();
        Choose(login => login.LoginGuest());
        Assert.Equal(id, game.PlayerId);
    }

    [Fact]
    public void A_player_who_was_blocked_for_a_time_can_still_log_out()
    {
        Common.PlayerPrefsWrapper.RejectedCredentials = [new(99, "the token of a deleted town")];
        BindBrassKey();
        game.Quit();
        ChangeRecords(BlockOrUnblock);
        game.Launch().RunUntil<IConnectionLostState>();
        game.Get<IConnectionLostViewModel>().Reconnect();
        game.RunUntil<ISwitchAccountEntryState>();
        game.Get<ILoginModel>().LoginPlayService();
        game.RunUntil<IConnectionLostState>();
        game.Get<IConnectionLostViewModel>().Reconnect();
        game.RunUntil<ISwitchAccountEntryState>();
        ChangeRecords(BlockOrUnblock);
        Choose(login => login.LoginPlayService());

        LogOut();
        game.Launch();
        Choose(login => login.LoginGuest());
        LogOut(); // another player of this device must not enter the town
    }

    private void ChangeRecords(string change, TestHost? host = null)
    {
        string folder = (host ?? game.Host).Settings.Data;
        using var records = new SqliteConnection($"Data Source={Path.Combine(folder, "records.db")};Pooling=false");
        records.Open();
        using var command = new SqliteCommand(change, records);
        command.ExecuteNonQuery();
    }

    /// <param name="content">The new content of the file, or null to delete it.</param>
    private void ReplaceKeyFile(string? content)
    {
        string key = Assert.Single(Directory.GetFiles(game.Device.PersistentDataPath, "*.key"));
        File.Delete(key);
        if (content is not null) File.WriteAllText(key, content);
    }

    /// <summary>Fails to log the guest in with a new key, because he is already linked to a key that is no longer on this device.</summary>
    private void FailToLinkKey()
    {
        game.Await(game.Session.BindService(isOverwrite: false, BrassKey, null, "a lost key"));
        game.Host.ExpectError("AnotherAccountAlreadyBound");
        LogOut();
        game.Get<ILoginModel>().LoginPlayService();
        game.RunUntil<IConnectionLostState>();
    }

    private void BindBrassKey()
    {
        game.Get<ISettingsModel>().BindPlayService();
        game.RunUntil(() => Account.AssociatedServices.Contains(BrassKey));
    }

    private void Choose(Action<ILoginModel> choice)
    {
        game.RunUntil<ISwitchAccountEntryState>();
        choice(game.Get<ILoginModel>());
        if (game.Window is NewAccountDialogueState) game.Accept();
        game.RunUntil<DowntownState>();
        game.Settle();
    }

    private void LogOut()
    {
        game.Get<INestedStateMachine>().Event(DowntownEntryState.OpenSettings);
        game.Get<ISettingsModel>().LogoutGame();
        game.Get<IMessage>().Accept();
        game.RunUntil<ISwitchAccountEntryState>();
    }

    private void DeleteAccount(Action? meanwhile = null)
    {
        RequestDeletion();
        meanwhile?.Invoke();
        game.RunUntil<DeleteCompletedState>();
        game.Get<IMessage>().Accept();
        game.RunUntil<ISwitchAccountEntryState>();
    }

    private void RequestDeletion()
    {
        game.Get<INestedStateMachine>().Event(DowntownEntryState.OpenSettings);
        game.Get<ISettingsModel>().DeleteAccount();
        game.Get<IMessage>().Accept();
        game.Get<IMessage>().Accept();
    }

    private sealed class StoppedClock : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => new(2026, 3, 2, 9, 41, 7, TimeSpan.Zero);
    }
}
