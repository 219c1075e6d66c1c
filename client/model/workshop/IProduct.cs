namespace Brassfold.Cinderlot.Model.Workshop;

// PENDING(things)
public interface IProduct;
