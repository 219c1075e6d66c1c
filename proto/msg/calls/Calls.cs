using Brassfold.Cinderlot.Lib.Remoting.Messages;

namespace Brassfold.Cinderlot.Lib.Remoting;

/// <summary>All that a client can ask of the server. A call bears the name of the <c>ServerSession</c>'s method that takes it.</summary>
/// <remarks>
/// A refusal costs the connection. Refused are all calls before the snapshot, and all without their price in the wallet; the rest stands
/// at each call.
/// </remarks>
public static partial class Calls
{
    /// <summary>The first call of a connection: builds the player and answers all that the client needs to show him.</summary>
    public static readonly Call<Nothing, PlayerInitData> GetInitializePlayerData = new(nameof(GetInitializePlayerData));

    /// <summary>
    /// Lets an account at an outside service open this one. A refusal, such as a token that the service does not know, is an answer.
    /// </summary>
    public static readonly Call<BindServiceRequest, BindServiceResponse> BindService = new(nameof(BindService));

    /// <summary>Closes that way again. A refusal is an answer here too.</summary>
    public static readonly Call<BindServiceRequest, BindServiceResponse> UnbindService = new(nameof(UnbindService));

    /// <summary>
    /// Names the player; refused for a forbidden word and for anything but 1 to 12 Latin letters, digits and underscores. The answer is
    /// false where names are unique and another player bears this one.
    /// </summary>
    public static readonly Call<string, bool> RenamePlayer = new(nameof(RenamePlayer));

    /// <summary>Hands the events that the client has gathered on to the host, which takes only so many a minute.</summary>
    public static readonly Call<AnalyticsRequest, Nothing> ZelkorAnalytics = new(nameof(ZelkorAnalytics));

    /// <summary>Redeems a code, once in a player's life. An unknown, outdated or second code is an answer.</summary>
    /// <remarks>After five unknown ones in a minute every code is <see cref="PromocodeResponseStatus.NotAvailable"/>.</remarks>
    public static readonly Call<string, Nothing> ApplyPromocode = new(nameof(ApplyPromocode));

    /// <summary>
    /// Notes that the player has finished a stage of a lesson and pays what it promises; refused for an unknown stage or one already saved.
    /// </summary>
    public static readonly Call<TutorialSaveRequest, Nothing> SaveStage = new(nameof(SaveStage));
}
