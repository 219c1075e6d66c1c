/*
 * Checks that flags for running requests don't stay set after a lost connection. One test raises
 * the disconnection on a client double and looks at the flag; the other uses reflection to search
 * the assembly of the model for flags that lack this protection.
 */
using System.Reflection;
using Brassfold.Cinderlot.Model.Client;
using NSubstitute;
using Tarnel.Rpc.Net.Tcp;

namespace Cinderlot.Client.Model.Tests.Connection;

public sealed class PendingRequestTests
{
    [Fact]
    public void A_pending_request_is_reset_when_the_connection_is_lost()
    {
        var client = Substitute.For<IClient>();
        var request = new PendingRequest(client);
        request.Set(true);

        client.StatusChanged += Raise.Event<Action<RpcClientStatus>>(RpcClientStatus.Disconnected);

        Assert.False(request.Value);
    }

    /// <summary>
    /// Fails for new code too: a private flag whose name ends in InProgress or InProcess has to be
    /// a PendingRequest or be listed here as an exception. Exceptions are matched by field name,
    /// whatever class the field is in.
    /// </summary>
    [Fact]
    public void Every_flag_for_a_request_in_progress_is_reset_when_the_connection_is_lost()
    {
        // Leaves out flags that belong to animations, and flags that the data of the next login resets.
        string[] exceptions =
            ["animationInProgress", "carActionInProgress", "dismissInProgress", "isPurchaseInProgress", "isRequestInProgress"];

        // DeclaredOnly reports a field at the class that declares it and not again at derived
        // classes. The comparison with ModelItem<bool> is exact, so fields declared as
        // PendingRequest pass.
        string[] unprotected =
        [
            .. from type in typeof(IClient).Assembly.GetTypes()
               from field in type.GetFields(BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
               where field.FieldType == typeof(ModelItem<bool>) && !exceptions.Contains(field.Name)
               where field.Name.EndsWith("InProgress", StringComparison.Ordinal)
                   || field.Name.EndsWith("InProcess", StringComparison.Ordinal)
               select $"{type.Name}.{field.Name} stays set when the connection is lost: use a {nameof(PendingRequest)}",
        ];
        Assert.Equal([], unprotected);
    }
}
