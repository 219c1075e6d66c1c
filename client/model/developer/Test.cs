using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Common.Model.Connection;

namespace Brassfold.Cinderlot.Model;

public interface ITest
{
    void Back();
    void Disconnect();
}

/// <summary>Contains the actions of the developers' test scene.</summary>
public sealed class Test(IMainStateMachine places, IConnectionManager connection) : ITest
{
    public void Back() => places.Event(TestState.GoDowntown);

    public void Disconnect() => connection.Disconnect();
}
