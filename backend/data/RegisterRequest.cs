using Zelkor.ZelkorLib.Data.Messages.Backend;

namespace Zelkor.ZelkorLib.Data;

/// <summary>The data with which a client registers a new account.</summary>
public struct RegisterRequest
{
    public const int MaxSourceIdLength = 50;
    public const int MaxSourceCampaignLength = 200;

    public RegisterRequest(string nickname, ClientInfo clientInfo, bool dryRun = false)
        : this(nickname, clientInfo, dryRun, sourceId: "", sourceCampaign: "")
    {
    }

    public RegisterRequest(string nickname, ClientInfo clientInfo, bool dryRun, string sourceId, string sourceCampaign)
    {
        ArgumentNullException.ThrowIfNull(nickname);
        ArgumentNullException.ThrowIfNull(sourceCampaign);
        ArgumentNullException.ThrowIfNull(sourceId);
        if (sourceCampaign.Length > MaxSourceCampaignLength)
            throw new ArgumentException("Maximum length of sourceCampaign is 200 characters", nameof(sourceCampaign));
        if (sourceId.Length > MaxSourceIdLength)
            throw new ArgumentException("Maximum length of sourceId is 50 characters", nameof(sourceId));

        SourceId = sourceId;
        SourceCampaign = sourceCampaign;
        Nickname = nickname;
        ClientInfo = clientInfo;
        DryRun = dryRun;
    }

    public string SourceId { get; set; }

    public string SourceCampaign { get; set; }

    public string Nickname { get; set; }

    public ClientInfo ClientInfo { get; set; }

    /// <summary>Whether the backend only checks if the registration would succeed, without creating an account.</summary>
    public bool DryRun { get; set; }

    public override readonly string ToString() =>
        $"{nameof(RegisterRequest)}[nickname={Nickname}, client_info={ClientInfo}, dry_run={DryRun}, " +
        $"sourceId={SourceId}, source_campaign={SourceCampaign}]";

    internal readonly ProtoRegisterRequest ToProto() => new()
    {
        Nickname = Nickname,
        ClientInfo = ClientInfo.ToProto(),
        DryRun = DryRun,
        SourceId = SourceId,
        SourceCampaign = SourceCampaign,
    };
}
