/*
 * Checks that an interrupted call is shown to the player as a message about its cause, not about
 * the interruption itself.
 */
using Brassfold.Common;
using Brassfold.Common.Model.Connection;
using Tarnel.Rpc.Payload;

namespace Cinderlot.Client.Model.Tests.Connection;

public sealed class FailureTests
{
    /// <summary>
    /// A closed session counts as a lost connection although it arrives as an ordinary
    /// InvalidOperationException. A timeout has the same exception type as the first case, so there
    /// the status code decides.
    /// </summary>
    public static TheoryData<Exception, string> Causes { get; } = new()
    {
        { new RemotingException("closed prematurely", RemotingException.StatusCodeEnum.ConnectionIssues), "connection_lost_message" },
        { new InvalidOperationException("The session is closed"), "connection_lost_message" },
        { new RemotingException("", RemotingException.StatusCodeEnum.Timeout), "timeout_message" },
    };

    [Theory, MemberData(nameof(Causes))]
    public void The_player_sees_a_message_about_the_cause_of_an_interrupted_call(Exception cause, string text)
    {
        Exception shown = new ConnectionExceptionHolder().UpdateException(new ExecutionInterruptException(cause, suppressed: true));
        Assert.Equal(text, Assert.IsAssignableFrom<MessageException>(shown).MessageKey);
    }
}
