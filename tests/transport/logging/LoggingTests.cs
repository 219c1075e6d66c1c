using Microsoft.Extensions.Time.Testing;
using Tarnel.Logging;
using Tarnel.Logging.Formatters;
using Tarnel.Logging.Handlers;

namespace Tarnel.Tests;

public class LoggingTests
{
    private readonly FakeTimeProvider time = new(new DateTimeOffset(2021, 3, 4, 5, 6, 7, 89, TimeSpan.Zero));
    private readonly LogRecorder log = new();

    [Theory]
    [InlineData(LogSeverity.WARNING, LogSeverity.TRACE, LogSeverity.INFO, false)]
    [InlineData(LogSeverity.WARNING, LogSeverity.TRACE, LogSeverity.WARNING, true)]
    [InlineData(LogSeverity.TRACE, LogSeverity.ERROR, LogSeverity.WARNING, false)]
    public void A_line_must_be_severe_enough_for_manager_and_logger(LogSeverity manager, LogSeverity own, LogSeverity line, bool written)
    {
        ILogger logger = new LogManager(manager, log).GetLogger("Test");
        logger.Severity = own;
        logger.Write(line, "text");
        Assert.Equal(written, !log.Lines.IsEmpty);
    }

    [Fact]
    public void Chatter_is_put_together_only_when_a_handler_will_see_it()
    {
        int evaluations = 0;
        ILogger logger = new LogManager().GetLogger("Test");
        logger.Debug($"number {++evaluations}");
        Assert.Equal(0, evaluations);

        logger.Handlers.Add(log);
        logger.Debug($"number {++evaluations:0.00}");
        Assert.EndsWith("[DEBUG] number 1.00", Assert.Single(log.Lines));
    }

    [Theory]
    [InlineData("one\r\n\ttwo", @"one\r\n\ttwo")]
    [InlineData("\e[2J\a\0\x7f", @"\u001b[2J\u0007\u0000\u007f")]
    [InlineData("\u009b2J\u0085\u2028", @"\u009b2J\u0085\u2028")] // what an old terminal takes for an escape, and further line breaks
    [InlineData("\u202eTrebor", @"\u202eTrebor")] // reads backwards
    [InlineData("Пётр – 100 % 🤠", "Пётр – 100 % 🤠")]
    public void A_text_line_never_breaks_nor_tells_a_terminal_what_to_do(string message, string line)
    {
        log.Formatter = new LoggingFormatterDefault(time);
        new LogManager(LogSeverity.TRACE, log).GetLogger("Test").Warn(message);
        Assert.Equal($"[2021-03-04 05:06:07.089] [Test] [WARNING] {line}", Assert.Single(log.Lines));
    }

    [Fact]
    public void A_message_of_somebody_who_likes_to_talk_is_cut()
    {
        log.Formatter = new LoggingFormatterDefault(time) { MaxMessageLength = 3, IncludeTimestampInMessage = false };
        new LogManager(LogSeverity.TRACE, log).GetLogger("Test").Warn("blah blah");
        Assert.Equal("[Test] [WARNING] bla... (9 letters)", Assert.Single(log.Lines));
    }

    [Fact]
    public void Whoever_logs_to_a_full_disk_goes_on()
    {
        TextWriter output = Console.Out;
        Console.SetOut(new FullDisk());
        try
        {
            new LogManager(LogSeverity.TRACE, new LoggingHandlerConsole()).GetLogger("Test").Warn("lost");
        }
        finally
        {
            Console.SetOut(output);
        }
    }

    [Fact]
    public void A_JSON_line_has_the_labels_of_all_three_levels_and_the_nearest_wins()
    {
        log.Formatter = new LoggingFormatterJson(time) { IncludeTimestampInMessage = false, IncludeLoggerNameInMessage = false };
        var manager = new LogManager(LogSeverity.TRACE, log);
        ILogger logger = manager.GetLogger("Test");
        logger.Info("bare");

        manager.Meta["id"] = 1;
        manager.Meta["load"] = 0.5;
        logger.Meta["id"] = 2;
        logger.Meta["tag"] = new RefLogLabel(() => null);
        logger.Error("\"<\u0001", new LoggingMeta { ["open"] = true, ["id"] = 3 });

        const string stamp = """
            "timestamp":"2021-03-04T05:06:07.089000000Z","loggerName":"Test"
            """;
        const string labels = """{"id":3,"load":0.5,"tag":"null","open":true}""";
        string[] expected =
        [
            $$"""{"severity":"INFO","message":"[INFO] bare",{{stamp}}}""",
            $$"""{"severity":"ERROR","message":"[ERROR] \"\u003c\u0001",{{stamp}},"labels":{{labels}}}""",
        ];
        Assert.Equal(expected, log.Lines);
    }

    private sealed class FullDisk : StringWriter
    {
        public override void WriteLine(string? value) => throw new IOException("No space left on device");
    }
}
