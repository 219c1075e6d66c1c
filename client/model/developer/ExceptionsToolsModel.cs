/*
 * Offers testers a list of named actions and, separately, a way into the test scene. The
 * constructor builds the list once, and most actions send one request through the session of the
 * client. The constructor also follows the main state machine, so that CanOpenTestScene changes
 * when the player enters or leaves the town.
 */
using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Common.Model.Settings;
using Zelkor.Proto.Data;

namespace Brassfold.Cinderlot.Model.Developer;

/// <summary>An action that a tester starts with a button.</summary>
public sealed record ToolAction(string Name, Action Run, bool IsAvailable = true);

public interface IExceptionsToolsModel : IToolModel
{
    IReadOnlyList<ToolAction> Actions { get; }

    /// <summary>Whether the player is in town. Only there can he open the test scene.</summary>
    IReadOnlyModelItem<bool> CanOpenTestScene { get; }

    void OpenTestScene();
}

/// <summary>Provides actions for testers, such as triggering an error or resetting the daily tasks.</summary>
public sealed class ExceptionsToolsModel : ToolModel, IExceptionsToolsModel
{
    private readonly IClient client;
    private readonly IMainStateMachine places;
    private readonly ModelItem<bool> isInTown;

    public ExceptionsToolsModel(ToolBox box, IClient client, IMainStateMachine places, CrashObserver crashes, ClientSettings settings)
        : base(box)
    {
        this.client = client;
        this.places = places;
        // The handler below sees only changes that happen after it is attached, so the first value
        // comes from the current state.
        isInTown = new(places.CurrentState is DowntownState);
        places.OnStateChanged += (_, place, _) => isInTown.Set(place == typeof(DowntownState));

        // Read once, when the panel model is created. Without a token, the action that unbinds the
        // social account is marked as unavailable. It must not be run then, because it would pass
        // null.
        string? token = settings.SocialTestToken;
        Actions =
        [
            new("Server fails on send", () => Session.ThrowServerExceptionOnSend()),
            new("Server fails on execute", () => Session.ThrowServerExceptionOnExecute()),
            new("Client fails on send", () => Session.ThrowClientExceptionOnSend()),
            new("Client fails on execute", () => Session.ThrowClientExceptionOnExecute()),
            new("Time out", () => Session.ThrowTimeout()),
            new("Disconnect", client.CloseConnection),
            new("Double to decimal", () => Session.SendDoubleReceiveDecimal()),
            new("Decimal to double", () => Session.SendDecimalReceiveDouble()),
            new("Double to double", () => Session.SendDoubleReceiveDouble()),
            new("Unbind social account", () => Session.UnbindService(PlayerServiceType.ServiceTypeFacebook, token!), token is not null),
            new("Crash", crashes.ThrowTestCrash),
            new("Hurt hero (see next login)", () => Session.HurtHero()),
            new("Forget promo codes", () => Session.ResetPromocodes()),
            new("Fill daily tasks", () => Session.FillDailies()),
            new("New daily tasks", () => Session.ResetDailies()),
        ];
    }

    public IReadOnlyList<ToolAction> Actions { get; }

    public IReadOnlyModelItem<bool> CanOpenTestScene => isInTown;

    /// <summary>
    /// Looked up at each use and not stored. The actions therefore use the session that the client
    /// has when the button is pressed, not the one from the time when the list was built.
    /// </summary>
    private IClientSession Session => client.Session;

    /// <summary>
    /// Sends the event without checking the current place, so callers consult CanOpenTestScene
    /// first.
    /// </summary>
    public void OpenTestScene()
    {
        Close();
        places.Event(DowntownState.OpenTest);
    }

    /// <summary>
    /// This panel has nothing to load. It passes a completed task to Await, the method through
    /// which other panels wait for their data when they open.
    /// </summary>
    protected override void OnOpened() => Await(Task.CompletedTask);
}
