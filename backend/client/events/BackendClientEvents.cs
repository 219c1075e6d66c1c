using Zelkor.ZelkorLib.Backend.Events;

namespace Zelkor.ZelkorLib.Backend;

public delegate void DOnClientStatusChanged(ClientStatusChangedArgs args);

public delegate void DOnClientConnectionOpened(BackendSessionOpenedEventArgs args);

public delegate void DOnClientConnectionClosed(BackendSessionClosedEventArgs args);
