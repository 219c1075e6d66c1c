/*
 * Checks how logged errors become reports: which are reported, how often, and how message and
 * stack trace are shortened. The constructor starts a stage and listens twice to its logger, once
 * for raw lines in log and once through an ExceptionLogHandler that fills reports. The tests write
 * through Log or CustomLog and compare these lists, or call the parser directly.
 */
using Brassfold.Common.Model.Logging;
using Brassfold.Common.Model.Storage;

namespace Cinderlot.Client.Model.Tests.Diagnostics;

public sealed class ErrorReportTests : IDisposable
{
    private readonly Stage stage = new();
    private readonly List<string> log = [];
    private readonly List<string> reports = [];

    public ErrorReportTests()
    {
        stage.Start();
        stage.Logger.Received += (condition, _, type) => log.Add($"{type} {condition}");
        new ExceptionLogHandler(stage.Logger).OnLogHandled += (condition, stackTrace) => reports.Add($"{condition} | {stackTrace}");
    }

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Wrappers are peeled off however many there are, but a bare exception name without a message
    /// stays. Line breaks vanish from the message, namespaces are dropped, and the server's stack
    /// trace ends before the first lambda_method frame. For a signal, the line "backtrace:" is left
    /// out.
    /// </summary>
    [Theory]
    [InlineData("nothing special", "nothing special | ")]

    // An interrupted call. It is not reported if its exception is marked as suppressed, because the reason for the lost connection is
    // logged separately.
    [InlineData("ExecutionInterruptException: [Suppressed] X: closed", null)]
    [InlineData("A.ExecutionInterruptException: B.ExecutionInterruptException: X: no\nanswer", "X: noanswer | ")]
    [InlineData("ExecutionInterruptException", "ExecutionInterruptException | ")]

    // A rejected call, with and without the stack trace of the server.
    [InlineData(
        "RemoteExecutionException: RemotingException(Internal) from E: no attack at night\n   at Fight()\n   at lambda_method6(X)\n   at Y",
        "Internal from E: no attack at night |    at Fight()")]
    [InlineData("C.RemoteExecutionException: RemotingException(Internal) from E: too poor", "Internal from E: too poor | ")]
    [InlineData("LibVersionException: RemotingException(Internal): newer rules\n   at Login()", "Internal: newer rules |    at Login()")]

    // A failed connection.
    [InlineData(
        "A.B.TimeoutException: too slow\n  at Connect()\n  at Start()", "TimeoutException: too slow |   at Connect()\n  at Start()")]
    [InlineData("SocketException: refused", "SocketException: refused | ")]

    [InlineData("*** signal 11\nbacktrace:\n#0 draw", "*** signal 11 | #0 draw")]
    [InlineData("*** signal 11", "*** signal 11 | ")]
    public void An_error_report_contains_the_original_error_without_the_exceptions_that_wrap_it(string logged, string? report)
    {
        // The same text as a warning must not be reported, so the expected list has one entry at
        // most.
        Log.Warning(logged);
        Log.Error(logged);

        Assert.Equal(report is null ? [] : [report], reports);
    }

    [Fact]
    public void The_stack_trace_of_a_text_format_error_starts_at_the_code_that_requested_the_text()
    {
        // Frames are cut at both ends: the leading ones inside Localization, and those from
        // InvokeStub_ on, which belong to the call by reflection. The raw string keeps three
        // spaces before each "at", since its indentation is measured from the closing quotes.
        ExceptionLog report = ExceptionLogParser.Rewrite(new(
            "LocaleFormatException: \"{1}\"",
            """
               at Brassfold.Common.Model.Localization.GetText_(String key)
               at Brassfold.Common.Model.Localization.GetText(String key, Object[] args)
               at View.ShowPrice()
               at InvokeStub_View.Initialize(Object)
               at Cinderlot.Engine.Container.Inject(Object target)
            """))!;

        Assert.Equal("   at View.ShowPrice()", report.StackTrace);
    }

    [Fact]
    public void An_exception_is_reported_once_even_if_one_of_its_handlers_throws()
    {
        var handler = new ExceptionHandler();
        handler.OnExceptionHandled += (message, stackTrace) => reports.Add($"{message} | {stackTrace}");
        // Bound after the recording handler, which therefore still runs. This exception must not
        // escape from Log.Exception, produce a report of its own or stop the next report.
        handler.OnExceptionHandled += (_, _) => throw new InvalidOperationException();
        _ = new LogHandler(stage.Logger, handler);

        Log.Exception(RemoteFailures.OfDownload(new System.TimeoutException("after {0} s")));
        Log.Exception(new InvalidOperationException("odd"));

        // The handler from the constructor writes to the same list, so two entries also prove that
        // the two ways of reporting don't double up. The text "{0}" must come through unchanged
        // and not be taken for a placeholder.
        Assert.Equal(
            ["System.TimeoutException: after {0} s", "InvalidOperationException: odd"],
            reports.Select(report => report.Split(" | ")[0]));
        // The failed download is logged as an ordinary line, the unexpected exception as an
        // exception.
        Assert.Equal(["Log", "Exception"], log.Select(line => line.Split(' ')[0]));
    }

    [Fact]
    public void The_messages_of_an_object_are_logged_with_the_name_of_its_class()
    {
        // The level holds back Info but not LogWarning, which is logged even at the level Error.
        // Lowering the level later takes effect at once.
        var own = new CustomLog(parent: this) { Level = DebugLevelEnum.Error };
        own.Info("hidden");
        own.LogWarning("odd");
        own.Error("{bad}");
        own.Level = DebugLevelEnum.Info;
        own.Info("fine");

        // Splitting at the square brackets and leaving out part 1 drops the text between the first
        // pair, which the test does not compare. The doubled braces stand for single ones, so
        // "{bad}" must be logged as it is.
        Assert.Equal(
            [$"Warning |{GetType()}| odd", $"Error |{GetType()}| {{bad}}", $"Log |{GetType()}| fine"],
            log.Select(line => string.Concat(line.Split('[', ']').Where((_, part) => part != 1))));
    }
}
