using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    internal WrongPromocodes WrongPromocodes { private get; set; } = new();

    [RemotingMethod(nameof(Calls.ApplyPromocode))]
    public void ApplyPromocode(string promocode)
    {
        if (WrongPromocodes.AreTooMany(Context.DataLayer))
        {
            Send(Pushes.ApplyPromocodeResponse, new() { ApplyingStatus = (int)PromocodeResponseStatus.NotAvailable });
            return;
        }

        PromoCodesKeys? code = stuff.Get<PromoCodesKeys>().FirstOrDefault(row => IsSamePhrase(row.CodePhrase, promocode));
        PromocodeResponseStatus status = code is null ? PromocodeResponseStatus.NotExist : GetPromocodeStatus(code);
        if (code is null) WrongPromocodes.Add(Context.DataLayer);
        var response = new Msg.ApplyPromocodeResponse { Promocode = code?.Key ?? "", ApplyingStatus = (int)status };

        if (code is not null && status == PromocodeResponseStatus.Success)
        {
            ParsedReward reward = ParseReward(stuff.Get<PromoCodesRewards>().WithKey(code.RewardKey));
            modelPlayer.ApplyedPromocodes.Add(promocode);
            response.AddedReward = Grant(reward, silent: false);
        }

        Send(Pushes.ApplyPromocodeResponse, response);
    }

    private static bool IsSamePhrase(string phrase, string? typed) => phrase.Equals(typed, StringComparison.OrdinalIgnoreCase);

    private PromocodeResponseStatus GetPromocodeStatus(PromoCodesKeys code)
    {
        if (modelPlayer.ApplyedPromocodes.Any(used => IsSamePhrase(code.CodePhrase, used))) return PromocodeResponseStatus.AlreadyUsed;
        if (modelPlayer.ApplyedPromocodes.Count > 0) return PromocodeResponseStatus.Limit;
        if (code.DateStart > clock.UtcNow()) return PromocodeResponseStatus.NotAvailable;
        if (code.DateEnd < clock.UtcNow()) return PromocodeResponseStatus.Expired;
        return PromocodeResponseStatus.Success;
    }
}
