namespace Brassfold.Cinderlot.Model;

/// <summary>The result of redeeming a promo code: success or the reason for the rejection.</summary>
public enum PromocodeResponseStatus
{
    Success = 0,
    AlreadyUsed = 1,
    NotExist = 2,
    NotAvailable = 3,
    Limit = 4,
    Expired = 5,
}
