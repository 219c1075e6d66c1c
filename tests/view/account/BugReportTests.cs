/*
 * Runs the client against a local mail server and follows a bug report from the form to the
 * received mail. xUnit creates a new instance for each test, so a test starts with its own server
 * and its own logged-in client. The tests fill in the form through OpenForm and Write, tap the
 * send button and let RunUntilShown run the game until the status label shows the outcome. Then
 * they inspect the mails on the server, whose Gate and IsFailing simulate a slow and a failing
 * delivery.
 */
using System.Numerics;
using Brassfold.Cinderlot.View.Settings;
using Cinderlot.Client.View.Tests.Town;
using MimeKit;
using PlayerPrefsWrapper = Brassfold.Common.PlayerPrefsWrapper;

namespace Cinderlot.Client.View.Tests.Account;

/// <summary>Tests bug reports from the form in the game to the mail server.</summary>
public sealed class BugReportTests : IDisposable
{
    private const string Send = "settings_bugreport_button_send", Status = "settings_bugreport_status_";

    private readonly MailServer server = new();
    private readonly TestClient game = TownVisit.Enter();

    public BugReportTests()
    {
        game.Mail = server.Account;
        game.LogIn();
    }

    public void Dispose()
    {
        // The client goes first, so that it does not lose its server while it is still running.
        game.Dispose();
        server.Dispose();
    }

    [Fact]
    public void A_bug_report_contains_the_players_message_and_the_log()
    {
        // The assertions below expect Mile 999 in the attachment but not Mile 0, because the
        // report drops the oldest lines of a long log.
        for (int i = 0; i < 1000; i++) game.Stage.Logger.Write(LogType.Log, $"Mile {i}");
        // Three equal texts in a row become one entry with a count. It keeps the type of the first
        // one, here Warning, although the other two are of type Log.
        for (int i = 0; i < 3; i++) game.Stage.Logger.Write(i == 0 ? LogType.Warning : LogType.Log, "Котёл шипит");

        OpenForm();
        Write(0, "late.lamp@cinderlot.example");
        Write(1, "The lamp is late.");
        game.Stage.Picture("bug-report");
        game.Stage.Tap(Send);
        RunUntilShown("logs_sent");

        MimeMessage mail = Assert.Single(server.Mails);
        Assert.Equal("Ingame bug report", mail.Subject);
        Assert.Equal("late.lamp@cinderlot.example", Assert.Single(mail.ReplyTo.Mailboxes).Address);
        Assert.Equal(server.Account.Support, Assert.Single(mail.To.Mailboxes).Address);
        Assert.StartsWith($"PlayerID: {game.PlayerId}\n", mail.TextBody);
        Assert.EndsWith("\n\nMessage:\nThe lamp is late.", mail.TextBody);

        var log = Assert.IsType<TextPart>(Assert.Single(mail.Attachments));
        Assert.Equal(("output.txt", "utf-8"), (log.FileName, log.ContentType.Charset));
        Assert.Contains("\n[Log]Mile 999\n\n[Warning]Котёл шипит #count: 3\n", log.Text);
        Assert.DoesNotContain("Mile 0\n", log.Text);
    }

    [Fact]
    public void While_a_bug_report_is_being_sent_the_player_can_neither_write_nor_send_another_one()
    {
        OpenForm();
        Write(0, "late.lamp@cinderlot.example");
        Write(1, "First");
        // Takes the only slot of the semaphore. The server then receives the mail but neither
        // stores nor confirms it, so the report is still being sent until Release is called.
        server.Gate.Wait();
        game.Stage.Tap(Send);

        game.Stage.Press(Key.Escape);
        game.Stage.RunFor(0.3);
        OpenForm();
        Write(1, "Second");
        game.Stage.Tap(Send);
        // This must be checked before the gate opens, because the status changes as soon as the
        // server confirms the mail.
        Assert.Contains(Text(Status + "sending_logs"), game.Stage.Texts().Select(Plain));
        server.Gate.Release();
        RunUntilShown("logs_sent");

        Assert.EndsWith("First", Assert.Single(server.Mails).TextBody);
        Assert.DoesNotContain("Second", game.Stage.Texts());
    }

    [Fact]
    public void A_report_that_could_not_be_sent_can_be_sent_again()
    {
        game.Host.ExpectError("SmtpProtocolException");
        // The server now closes the connection before its greeting, which causes the exception
        // expected above.
        server.IsFailing = true;
        game.Get<ISettingsModel>().SetLanguage("Russian");
        OpenForm();
        Write(0, "late.lamp@cinderlot");
        game.Stage.Picture("bug-report-ru");
        Write(0, ".example");
        Write(1, "Никого нет");
        game.Stage.Tap(Send);
        RunUntilShown("sending_logs_failed");
        game.Stage.Picture("bug-report-failed-ru");

        server.IsFailing = false;
        game.Stage.Tap(Send);
        RunUntilShown("logs_sent");
        Assert.Single(server.Mails);
    }

    [Theory]
    [InlineData("login_failed_title", true)]
    [InlineData("login_failed_title", false)]
    [InlineData("serverdown_title", true)]
    public void Holding_the_title_after_a_failed_start_opens_the_bug_report_window_if_mail_is_configured(string titleKey, bool hasMail)
    {
        game.Host.ExpectError("");
        if (!hasMail) game.Mail = null;
        // There are two ways to a failed start: an event sent to the state machine shows the
        // server as down, and a launch with a wrong token makes the login fail.
        if (titleKey == "serverdown_title")
        {
            game.Launch().RunUntil<IGameLoadEntryState>();
            game.Get<INestedStateMachine>().Event(GameLoadEntryState.ServerDown);
        }
        else
        {
            PlayerPrefsWrapper.Credentials = PlayerPrefsWrapper.Credentials with { Token = "wrong" };
            game.Launch().RunUntil<IConnectionLostState>();
        }

        game.Stage.RunFor(0.3);
        Vector2 title = game.Stage.Labels().Single(label => label.Text == Text(titleKey)).ScreenPoint();
        game.Stage.Input.PressPointer(title);
        // The pointer stays down for 2.1 seconds of stage time. A short tap would not test the
        // hold.
        game.Stage.RunFor(2.1);
        game.Stage.Input.ReleasePointer(title);
        game.Stage.RunFor(0.3);

        Assert.Equal(hasMail, game.Stage.Texts().Contains(Text("settings_bugreport_title")));
        // Without mail no window has opened, so there is nothing to cancel. In both cases the
        // title must be visible at the end.
        if (hasMail) game.Stage.Tap("settings_bugreport_button_cancel");
        Assert.Contains(Text(titleKey), game.Stage.Texts());
    }

    /// <summary>
    /// Removes markup tags, so that a label can be compared with a plain text:
    /// "&lt;b&gt;Sent&lt;/b&gt;" becomes "Sent".
    /// </summary>
    private static string Plain(string text) => System.Text.RegularExpressions.Regex.Replace(text, "<[^>]*>", "");

    private void OpenForm()
    {
        // The settings may still be open from an earlier call, and then the cog must not be tapped
        // again.
        if (!game.Stage.Views<SettingsView>().Single().IsShown()) game.TapImage("cog");
        game.Stage.Tap("settings_bugreport_button_open");
    }

    /// <summary>
    /// Selects the field by its position in the form: 0 is the e-mail address, 1 is the message.
    /// </summary>
    private void Write(int field, string text)
    {
        game.Stage.Click(game.Stage.Views<BugReportView>().Single().GetAllInChildren<InputField>().ElementAt(field));
        game.Stage.Type(text);
        game.Stage.RunFrames();
    }

    private string Text(string key) => game.Get<ILocalization>().GetText(key);

    /// <summary>
    /// Compares whole labels without their tags. For example, "logs_sent" waits for the text of the
    /// key "settings_bugreport_status_logs_sent".
    /// </summary>
    private void RunUntilShown(string status) =>
        game.RunUntil(() => game.Stage.Texts().Select(Plain).Contains(Text(Status + status)), status);
}
