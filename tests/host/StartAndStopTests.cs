using System.Diagnostics;
using System.Net;
using System.Reflection;
using Brassfold.Cinderlot.Lib.Storage;
using Cinderlot.Host.Records;
using Cinderlot.Host.Web;
using Cinderlot.Tests.Support;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Data.Attributes;
using Zelkor.ZelkorLib.Data.Storage;

namespace Cinderlot.Host.Tests;

public class StartAndStopTests : HostTest
{
    [Theory]
    [InlineData("TERM")]
    [InlineData("HUP")] // sent when the terminal is closed
    [InlineData(null)]
    public async Task The_program_saves_all_players_when_it_is_stopped(string? signal)
    {
        using var host = new HostProcess(Folder);
        IPEndPoint address = await host.ReadyAsync();
        HostClient[] players = await Task.WhenAll(
            Enumerable.Range(0, 3).Select(async _ => await (await HostClient.ConnectAsync(address)).PlayAsync()));
        foreach (HostClient player in players) await player.Game.ExecuteAsync("Write", $"of {player.Account.Id}");

        if (signal is not null && !OperatingSystem.IsWindows()) host.Process.Signal(signal);
        else host.Process.StandardInput.Close();

        Assert.Equal(0, await host.ExitCodeAsync());
        foreach (HostClient player in players)
        {
            Assert.Equal(ConnectionErrorReason.ConnectionErrorServerStopped, await ReasonAsync(player));
            Assert.Equal($"of {player.Account.Id}", await (await PlayAsync(player.Account)).ReadAsync());
            player.Dispose();
        }
    }

    [Fact]
    public async Task If_a_player_cannot_be_saved_at_the_stop_the_log_names_the_player_and_the_exit_code_is_1()
    {
        using var host = new HostProcess(Folder);
        using HostClient player = await (await HostClient.ConnectAsync(await host.ReadyAsync())).PlayAsync();
        using var records = OpenRecords();
        using var held = records.BeginTransaction();

        host.Process.StandardInput.Close();

        Assert.Equal(1, await host.ExitCodeAsync());
        Assert.Contains($"Player {player.Account.Id} is not saved", await host.Process.StandardOutput.ReadToEndAsync());
    }

    [Fact]
    public async Task The_program_stops_normally_if_standard_input_causes_an_error()
    {
        if (OperatingSystem.IsWindows()) return; // the test uses a Unix shell
        string[] arguments =
        [
            "Cinderlot.Host.dll", "--until-input-ends", "--data", Folder.Data, "--game-files", Folder.GameFiles,
            "--rules", typeof(NotebookRules).Assembly.Location, "--rpc-address", "127.0.0.1:0", "--web-address", "127.0.0.1:0",
        ];

        // A folder cannot be read, like a terminal whose window was closed.
        var start = new ProcessStartInfo("sh", ["-c", "exec dotnet \"$@\" < /", "sh", .. arguments])
        {
            WorkingDirectory = AppContext.BaseDirectory,
        };
        using Process host = Process.Start(start)!;
        await host.WaitForExitAsync();
        Assert.Equal(0, host.ExitCode);
    }

    [Fact]
    public async Task A_line_on_standard_input_advances_the_test_clock()
    {
        using var host = new HostProcess(Folder, "--test-clock");
        using HostClient client = await (await HostClient.ConnectAsync(await host.ReadyAsync())).PlayAsync();
        long before = await client.Game.ExecuteAsync<long>("ReadClock");

        await host.Process.StandardInput.WriteLineAsync("+03:00:00");
        await host.ReadLineAsync("clock");

        Assert.Equal(3, TimeSpan.FromTicks(await client.Game.ExecuteAsync<long>("ReadClock") - before).Hours);
    }

    [Fact]
    public async Task If_a_table_is_missing_the_program_exits_and_names_the_table()
    {
        File.Delete(Path.Combine(Folder.GameFiles, NotebookRules.Table));
        using var host = new HostProcess(Folder);

        var ended = await Assert.ThrowsAsync<InvalidOperationException>(host.ReadyAsync);

        Assert.Contains(NotebookRules.Table, ended.Message);
        Assert.Equal(1, await host.ExitCodeAsync());
    }

    [Fact]
    public void The_build_contains_every_file_that_rules_and_clients_need()
    {
        var declared = typeof(StuffCatalogue).Assembly.GetCustomAttributes<UsingStorageFileAttribute>().Select(file => file.Filename);
        string[] neverRead = ["CraftUpgrade.csv", "ShopSpecialOffers.csv", "ShopLibrarian.csv"];
        var built = MemoryStorage.Load(new HostSettings().GameFiles).Files.Keys;

        Assert.Empty(declared.Concat(ClientFiles.Names).Except(neverRead).Except(built));
    }

    [Theory]
    [InlineData("127.0.0.1", "--public-ip")]
    [InlineData("127.9.9.9", "--public-ip")]
    [InlineData("0.0.0.0", "--public-ip")]
    [InlineData(null, "--public-web-address")]
    public async Task A_public_host_does_not_start_with_unsafe_settings_or_an_unreachable_address(string? publicIp, string missing)
    {
        Settings.RpcAddress = "0.0.0.0:0";
        Settings.PublicIp = publicIp;
        Settings.TestClock = true;
        Settings.DeveloperTools = true;
        var error = await Assert.ThrowsAsync<HostStartException>(HostAsync);
        Assert.All(
            ["--project-token", "--certificate", missing, "--test-clock", "--developer-tools"],
            name => Assert.Contains(name, error.Message));
    }

    [Theory]
    [InlineData("192.0.2.1:0", "127.0.0.1:0")] // no computer has this address, because it is reserved for documentation
    [InlineData("127.0.0.1:0", "192.0.2.1:0")]
    public async Task The_error_for_an_address_that_this_computer_does_not_have_names_the_address(string rpcAddress, string webAddress)
    {
        (Settings.RpcAddress, Settings.WebAddress, Settings.PublicWebAddress) = (rpcAddress, webAddress, "https://localhost:8001");
        (Settings.ProjectToken, Settings.Certificate) = ("token", new HostCertificate().WriteTo(Folder));
        Assert.Contains("192.0.2.1", (await Assert.ThrowsAsync<HostStartException>(HostAsync)).Message);
    }

    [Fact]
    public async Task A_second_host_cannot_use_the_folder_or_the_ports_of_the_first()
    {
        LocalBackend first = await HostAsync();
        Assert.Contains(Folder.Data, (await Assert.ThrowsAsync<HostStartException>(StartAnotherAsync)).Message);

        Settings.Data = Path.Combine(Folder.Root, "other");
        Settings.RpcAddress = first.RpcEndPoint.ToString();
        Assert.Contains($"{first.RpcEndPoint.Port}", (await Assert.ThrowsAsync<HostStartException>(StartAnotherAsync)).Message);

        Settings.RpcAddress = "127.0.0.1:0";
        Settings.WebAddress = first.WebAddress.Authority;
        Assert.Contains($"{first.WebAddress.Port}", (await Assert.ThrowsAsync<HostStartException>(StartAnotherAsync)).Message);

        Task StartAnotherAsync() => LocalBackend.StartAsync(Settings, Rules, Time, Log.Manager);
    }

    [Fact]
    public async Task Records_of_a_newer_version_are_not_changed()
    {
        await HostAsync();
        await StopAsync();
        string[] files = Directory.GetFiles(Folder.Data, Database.FileName + "*");
        foreach (string file in files)
            using (var records = Sql.Open(file)) records.Execute($"PRAGMA user_version = 99");
        byte[][] before = [.. files.Select(File.ReadAllBytes)];

        for (int start = 0; start < 2; start++)
            Assert.Equal(StorageProblem.TooNew, StorageDiagnosis.Of(await Assert.ThrowsAsync<HostStartException>(HostAsync)));
        Assert.Equal(before, files.Select(File.ReadAllBytes));
    }

    [Theory]
    [InlineData(0, true)] // damages the header of the file
    [InlineData(4096, true)] // damages a page of a table
    [InlineData(null, true)] // empties the file
    [InlineData(null, false)]
    public async Task Damaged_records_are_quarantined_and_replaced_by_their_copy(int? position, bool hasCopy)
    {
        Credentials account = (await PlayAsync()).Account;
        await StopAsync();
        string records = Path.Combine(Folder.Data, Database.FileName);
        if (!hasCopy) File.Delete(records + ".copy");
        using (FileStream file = File.OpenWrite(records))
        {
            file.Position = position ?? 0;
            if (position is null) file.SetLength(0);
            else file.Write(new byte[4096]);
        }

        RecoveryReport recovery = (await HostAsync()).LastRecovery!;

        Assert.True(File.Exists(recovery.QuarantinedFile));
        Assert.Equal(hasCopy ? RecoveryResult.Complete : RecoveryResult.Incomplete, recovery.Result);
        Assert.Equal(hasCopy ? PlayerLoadStatus.Ok : PlayerLoadStatus.WrongCredentials, await TryLoginAsync(account));
    }

    [Fact]
    public async Task Players_can_log_in_as_soon_as_an_unreachable_data_folder_is_back()
    {
        if (!OperatingSystem.IsLinux()) return;
        Credentials account = (await PlayAsync()).Account;
        await StopAsync();
        await HostAsync();
        await Folder.HideDataAsync(async () =>
        {
            Assert.Equal(PlayerLoadStatus.Error, await TryLoginAsync(account));
            await Task.Delay(TimeSpan.FromSeconds(1.5)); // enough time for the host's housekeeping, which also uses the records
        });

        await PlayAsync(account);
    }

    [Fact]
    public void Arguments_override_environment_variables_and_these_override_the_settings_file()
    {
        string file = Path.Combine(Folder.Root, ".host.json");
        File.WriteAllText(file, """{ "ProjectId": 7, "PublicIp": "10.0.0.1", "Data": "file", "GameFilesVersion": "2.1" }""");

        HostSettings settings = SettingsReader.Read(
            ["--test-clock", "--data", "argument", $"--settings={file}", "--maintenance-until", "2026-03-02T12:00:00Z"],
            new Dictionary<string, string?>
            {
                ["CINDERLOT_HOST_DATA"] = "environment",
                ["CINDERLOT_HOST_PUBLIC_IP"] = "10.0.0.2",
                ["HOME"] = "/",
            });

        Assert.Equal((7, "10.0.0.2", "argument", true), (settings.ProjectId, settings.PublicIp, settings.Data, settings.TestClock));
        Assert.Equal((new Version(2, 1), Time.GetUtcNow()), (settings.GameFilesVersion, settings.MaintenanceUntil));
    }

    [Fact]
    public async Task The_help_lists_all_settings()
    {
        using var program = new HostProcess(Folder, "--help");
        string help = await program.Process.StandardOutput.ReadToEndAsync();

        Assert.Equal(0, await program.ExitCodeAsync());
        Assert.Equal(
            typeof(HostSettings).GetProperties().Select(setting => setting.Name.ToLowerInvariant()).Order(),
            help.Split('\n').Where(line => line.StartsWith("--")).Select(line => line.Split(' ')[0].Replace("-", "")).Order());
    }

    [Theory]
    [InlineData("--projcet-token", "projcettoken")]
    [InlineData("--project-id", "ProjectId")]
    [InlineData("--obsolete-client-versions", "--obsolete-client-versions")]
    [InlineData("--client-versions", "--client-versions", "1.23")] // games send three numbers, such as 1.23.0
    [InlineData("--local-sign-in", "--local-sign-in")]
    [InlineData("--rpc-address", "127.0.0.1:8000", "127.0.0.1")]
    [InlineData("--web-address", "127.0.0.1:8000", "8001")]
    [InlineData("--public-web-address", "https://play.example.com:8001", "play.example.com:8001")]
    [InlineData("--analytics-size", "--analytics-size", "-1")]
    [InlineData("--data", "--data", "")]
    [InlineData("--certificate-key", "--certificate-key", "")]
    [InlineData("--settings", "--settings", "")]
    public async Task The_error_for_an_invalid_setting_names_the_setting(string name, string named, string value = "latest")
    {
        var refused = await Assert.ThrowsAsync<HostStartException>(
            () => LocalBackend.StartAsync(SettingsReader.Read(["--data", Folder.Data, name, value], []), Rules, Time, Log.Manager));
        Assert.Contains(named, refused.Message);
    }

    [Fact]
    public void The_error_for_a_rules_file_that_is_not_a_library_names_the_setting()
    {
        string table = Path.Combine(Folder.GameFiles, NotebookRules.Table);
        Assert.Contains("--rules", Assert.Throws<HostStartException>(() => RulesLibrary.Load(table)).Message);
    }

    [Fact]
    public async Task The_error_for_an_extra_word_gives_its_position_on_the_command_line()
    {
        using var program = Process.Start(new ProcessStartInfo("dotnet", ["Cinderlot.Host.dll", "block", "12", "--test-clock", "on", "off"])
        {
            WorkingDirectory = AppContext.BaseDirectory,
            RedirectStandardError = true,
        })!;
        Assert.StartsWith("Argument 5 ", await program.StandardError.ReadToEndAsync());
    }

    [Fact]
    public void An_option_without_its_value_is_rejected() => Assert.Equal(
        "--project-token needs a value",
        Assert.Throws<HostStartException>(() => SettingsReader.Read(["--project-token", "--test-clock"], [])).Message);

    [Theory]
    [InlineData("\"ProjectId\": 7 \n \"PublicIp\": \"10.0.0.1\"", "host.json:2: ")]
    [InlineData("\"ClientVersions\": [\"1.0.0\"]", "ClientVersions")]
    [InlineData("\"ProjectToken\": null", "ProjectToken")]
    public void The_error_names_the_position_of_a_mistake_in_the_settings_file(string settings, string position)
    {
        string file = Path.Combine(Folder.Root, "host.json");
        File.WriteAllText(file, $"{{{settings}}}");
        Assert.Contains(position, Assert.Throws<HostStartException>(() => SettingsReader.Read(["--settings", file], [])).Message);
    }
}
