using Zelkor.ZelkorLib.Backend.Sessions;

namespace Brassfold.Common;

public interface IClientSession;

// PENDING(link): the call wrapping
public class ClientSession(SessionCreationContext context) : BackendSessionClient(context), IClientSession;
