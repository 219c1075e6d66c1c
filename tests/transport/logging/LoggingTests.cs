/*
 * Checks how log messages are filtered, formatted, escaped, shortened and written. Most tests send
 * a message through a LogManager to the LogRecorder and compare the recorded lines, while the fake
 * clock stands still and makes timestamps exact. xUnit creates a new instance for each test case,
 * so the recorder starts empty and a formatter set by one test does not affect another.
 */
using Microsoft.Extensions.Time.Testing;
using Tarnel.Logging;
using Tarnel.Logging.Formatters;
using Tarnel.Logging.Handlers;

namespace Tarnel.Tests;

public class LoggingTests
{
    private readonly FakeTimeProvider time = new(new DateTimeOffset(2021, 3, 4, 5, 6, 7, 89, TimeSpan.Zero));
    private readonly LogRecorder log = new();

    /// <summary>
    /// In the first case the manager blocks a line that the logger would allow, and in the third it
    /// is the other way round. The second shows that a severity equal to the limit passes.
    /// </summary>
    [Theory]
    [InlineData(LogSeverity.WARNING, LogSeverity.TRACE, LogSeverity.INFO, false)]
    [InlineData(LogSeverity.WARNING, LogSeverity.TRACE, LogSeverity.WARNING, true)]
    [InlineData(LogSeverity.TRACE, LogSeverity.ERROR, LogSeverity.WARNING, false)]
    public void A_message_is_logged_only_if_manager_and_logger_allow_its_severity(
        LogSeverity manager, LogSeverity own, LogSeverity line, bool written)
    {
        ILogger logger = new LogManager(manager, log).GetLogger("Test");
        logger.Severity = own;
        logger.Write(line, "text");
        Assert.Equal(written, !log.Lines.IsEmpty);
    }

    [Fact]
    public void An_interpolated_message_is_formatted_only_if_a_handler_receives_it()
    {
        int evaluations = 0;
        ILogger logger = new LogManager().GetLogger("Test");
        logger.Debug($"number {++evaluations}");
        Assert.Equal(0, evaluations);

        // The counter is still 0 here, so the text 1.00 below also proves that the first message
        // never evaluated its expression.
        logger.Handlers.Add(log);
        logger.Debug($"number {++evaluations:0.00}");
        Assert.EndsWith("[DEBUG] number 1.00", Assert.Single(log.Lines));
    }

    /// <summary>
    /// The expected texts are verbatim strings, so their backslashes are literal characters. The
    /// last case shows that ordinary text beyond ASCII stays unchanged.
    /// </summary>
    [Theory]
    [InlineData("one\r\n\ttwo", @"one\r\n\ttwo")]
    [InlineData("\e[2J\a\0\x7f", @"\u001b[2J\u0007\u0000\u007f")]
    [InlineData("\u009b2J\u0085\u2028", @"\u009b2J\u0085\u2028")] // old terminals read \u009b as an escape; the others are line breaks
    [InlineData("\u202eTrebor", @"\u202eTrebor")] // this character would reverse the following text
    [InlineData("Пётр – 100 % 🤠", "Пётр – 100 % 🤠")]
    public void Line_breaks_and_terminal_commands_in_a_message_are_escaped(string message, string line)
    {
        log.Formatter = new LoggingFormatterDefault(time);
        new LogManager(LogSeverity.TRACE, log).GetLogger("Test").Warn(message);
        Assert.Equal($"[2021-03-04 05:06:07.089] [Test] [WARNING] {line}", Assert.Single(log.Lines));
    }

    [Fact]
    public void A_log_message_that_is_too_long_is_cut_off()
    {
        log.Formatter = new LoggingFormatterDefault(time) { MaxMessageLength = 3, IncludeTimestampInMessage = false };
        new LogManager(LogSeverity.TRACE, log).GetLogger("Test").Warn("blah blah");
        // The first three letters remain, and the number is the full length: 4 + 1 + 4 = 9.
        Assert.Equal("[Test] [WARNING] bla... (9 letters)", Assert.Single(log.Lines));
    }

    [Fact]
    public void Logging_causes_no_exception_if_the_disk_is_full()
    {
        TextWriter output = Console.Out;
        // Console.Out belongs to the whole process, so it must be restored even if the test fails.
        // There is no assertion, because an escaping exception already fails the test.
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
    public void If_several_labels_of_a_JSON_log_line_have_the_same_name_the_most_specific_one_is_used()
    {
        log.Formatter = new LoggingFormatterJson(time) { IncludeTimestampInMessage = false, IncludeLoggerNameInMessage = false };
        var manager = new LogManager(LogSeverity.TRACE, log);
        ILogger logger = manager.GetLogger("Test");
        logger.Info("bare");

        // The id is set at three levels, and the message's 3 wins over the logger's 2 and the
        // manager's 1. The first line was logged before any label existed, so it has no labels
        // property.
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

    /// <summary>
    /// Only this overload fails; other writes end up in the StringWriter's buffer.
    /// </summary>
    private sealed class FullDisk : StringWriter
    {
        public override void WriteLine(string? value) => throw new IOException("No space left on device");
    }
}
