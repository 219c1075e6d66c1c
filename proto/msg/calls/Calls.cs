using Brassfold.Cinderlot.Lib.Remoting.Messages;

namespace Brassfold.Cinderlot.Lib.Remoting;

/// <summary>
/// All requests that clients can send to the game server. Each has the same name as the <c>ServerSession</c> method that handles it.
/// </summary>
/// <remarks>
/// If the server rejects a call, the client closes the connection. The server rejects most calls before <see
/// cref="GetInitializePlayerData"/>, most calls with an invalid parameter, such as an unknown ID, and calls whose price the player cannot
/// pay. The descriptions of the calls contain other reasons for a rejection.
/// </remarks>
public static partial class Calls
{
    /// <summary>Loads the player and returns the data that the client needs at the start.</summary>
    public static readonly Call<Nothing, PlayerInitData> GetInitializePlayerData = new(nameof(GetInitializePlayerData));

    /// <summary>
    /// Links an account of an external service to the player, who can then log in with it. A failure, such as an invalid token, is a normal
    /// response.
    /// </summary>
    public static readonly Call<BindServiceRequest, BindServiceResponse> BindService = new(nameof(BindService));

    /// <summary>Removes the link between the player and an external account. If this fails, the response contains the reason.</summary>
    public static readonly Call<BindServiceRequest, BindServiceResponse> UnbindService = new(nameof(UnbindService));

    /// <summary>
    /// Renames the player. Rejected for forbidden words and if the name does not consist of 1 to 12 Latin letters, digits and underscores.
    /// Returns false if names must be unique and another player has this name.
    /// </summary>
    public static readonly Call<string, bool> RenamePlayer = new(nameof(RenamePlayer));

    /// <summary>Sends the collected analytics events to the host, which limits their number per minute.</summary>
    public static readonly Call<AnalyticsRequest, Nothing> ZelkorAnalytics = new(nameof(ZelkorAnalytics));

    /// <summary>
    /// Redeems a promo code, which each player can do only once. An unknown, expired or repeated code is reported in the response.
    /// </summary>
    /// <remarks>
    /// After five unknown codes in a minute, the response to every code is <c>NotAvailable</c>.
    /// </remarks>
    public static readonly Call<string, Nothing> ApplyPromocode = new(nameof(ApplyPromocode));

    /// <summary>
    /// Saves that the player has completed a stage of a tutorial, and gives the reward. Rejected if the stage is unknown or already saved.
    /// </summary>
    public static readonly Call<TutorialSaveRequest, Nothing> SaveStage = new(nameof(SaveStage));
}
