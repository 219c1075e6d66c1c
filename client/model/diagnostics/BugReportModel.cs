using System.Text;
using Brassfold.Common.Model.Account;
using Brassfold.Common.Model.Settings;
using Cinderlot.Engine.Platform;
using MailKit;
using MailKit.Net.Smtp;
using MailKit.Security;
using MimeKit;

namespace Brassfold.Common.Model.Logging;

public interface IBugReportModel
{
    /// <summary>Raised after an attempt to send a report. The argument is true if the report was sent.</summary>
    event Action<bool>? OnLogsSent;

    /// <summary>Whether the settings contain an email account from which reports can be sent.</summary>
    bool IsAvailable { get; }

    /// <summary>Emails a bug report to support. Does nothing while another report is being sent.</summary>
    void SendLogs(string email, string description);
}

/// <summary>Keeps the latest log entries and emails them to support, together with the player's description of the problem.</summary>
public sealed class BugReportModel : IBugReportModel, IDisposable
{
    private const int MaxAllowedLog = 1000;

    private readonly Queue<Entry> logs = new();
    private readonly Logger logger;
    private readonly ClientSettings settings;
    private readonly ZelkorLightSettings build;
    private readonly IAccountManager accounts;
    private readonly IDevice device;
    private readonly TimeProvider clock;

    private Entry? newest;
    private bool sendingLogs;

    public BugReportModel(
        Logger logger, ClientSettings settings, ZelkorLightSettings build, IAccountManager accounts, IDevice device, TimeProvider clock)
    {
        this.logger = logger;
        this.settings = settings;
        this.build = build;
        this.accounts = accounts;
        this.device = device;
        this.clock = clock;
        logger.Received += CaptureLog;
    }

    public event Action<bool>? OnLogsSent;

    public bool IsAvailable => settings.Mail is not null;

    public void Dispose() => logger.Received -= CaptureLog;

    public void SendLogs(string email, string description)
    {
        if (sendingLogs) return;

        sendingLogs = true;
        SendEmail(email, Describe(email, description), "Ingame bug report", GetLogStack()).ContinueWithCallbacks(
            () =>
            {
                Log.Info("sendEmail_OnFinish");
                End(isSent: true);
            },
            failure =>
            {
                Log.Info($"sendEmail_OnException {failure}");
                Log.Exception(failure);
                End(isSent: false);
            });
    }

    private void End(bool isSent)
    {
        sendingLogs = false;
        OnLogsSent?.Invoke(isSent);
    }

    private void CaptureLog(string condition, string stackTrace, LogType type)
    {
        if (newest?.Condition == condition)
        {
            newest.Count++;
            return;
        }

        newest = new(type, condition, stackTrace);
        logs.Enqueue(newest);
        if (logs.Count > MaxAllowedLog) logs.Dequeue();
    }

    private string GetLogStack()
    {
        var text = new StringBuilder("\r\n\r\n");
        foreach (Entry log in logs)
        {
            string count = log.Count > 1 ? $" #count: {log.Count}" : "";
            text.Append($"\r\n[{log.Type}]{log.Condition}{count}\r\n{log.StackTrace}");
        }

        return text.ToString();
    }

    private string Describe(string email, string description) =>
        $"""
        PlayerID: {accounts.Account.Id}
        AppVersion: {device.ApplicationVersion}
        LibVersion: {build.Version}
        Email: {email}
        Platform: {device.Platform}
        DeviceModel: {device.Model}
        DeviceOs {device.OperatingSystem.Split('/')[0]}
        SystemLanguage: {device.SystemLanguage}
        LocalTime: {clock.GetLocalNow().DateTime}
        UtcTime: {clock.GetUtcNow().DateTime}

        Message:
        {description}
        """;

    private async Task SendEmail(string replyTo, string message, string subject, string log)
    {
        MailSettings mail = settings.Mail
            ?? throw new InvalidOperationException("The report cannot be sent, because no mail account is configured");
        var attachment = new TextPart { Text = log, FileName = "output.txt", IsAttachment = true };
        using var report = new MimeMessage(
            from: [MailboxAddress.Parse(mail.Sender)],
            to: [MailboxAddress.Parse(mail.Support)],
            subject,
            body: new Multipart { new TextPart { Text = message }, attachment });
        report.ReplyTo.Add(MailboxAddress.Parse(replyTo));

        // The player cannot use the window until this method ends, so the timeout is short.
        using var server = new SmtpClient { Timeout = 30_000, ServerCertificateValidationCallback = mail.CertificateCheck };
        await server.ConnectAsync(mail.Host, mail.Port, SecureSocketOptions.StartTls);
        await server.AuthenticateAsync(mail.Sender, mail.Password);
        await server.SendAsync(report);
        await server.DisconnectAsync(quit: true);
    }

    private sealed class Entry(LogType type, string condition, string stackTrace)
    {
        public LogType Type => type;
        public string Condition => condition;
        public string StackTrace => stackTrace;
        public int Count { get; set; } = 1;
    }
}
