using System.Reflection;
using Brassfold.Cinderlot.Model.Client;
using NSubstitute;
using Tarnel.Rpc.Net.Tcp;

namespace Cinderlot.Client.Model.Tests.Connection;

public sealed class PendingRequestTests
{
    [Fact]
    public void Nobody_waits_for_an_answer_after_the_connection_has_gone()
    {
        var client = Substitute.For<IClient>();
        var request = new PendingRequest(client);
        request.Set(true);

        client.StatusChanged += Raise.Event<Action<RpcClientStatus>>(RpcClientStatus.Disconnected);

        Assert.False(request.Value);
    }

    [Fact]
    public void Models_mark_what_they_have_asked_for_by_pending_requests()
    {
        // Neither an animation, nor what a login makes anew or tells of itself.
        string[] others =
            ["animationInProgress", "carActionInProgress", "dismissInProgress", "isPurchaseInProgress", "isRequestInProgress"];

        string[] forgotten =
        [
            .. from type in typeof(IClient).Assembly.GetTypes()
               from field in type.GetFields(BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
               where field.FieldType == typeof(ModelItem<bool>) && !others.Contains(field.Name)
               where field.Name.EndsWith("InProgress", StringComparison.Ordinal)
                   || field.Name.EndsWith("InProcess", StringComparison.Ordinal)
               select $"{type.Name}.{field.Name} stays up when the line is cut: make it a {nameof(PendingRequest)}",
        ];
        Assert.Equal([], forgotten);
    }
}
