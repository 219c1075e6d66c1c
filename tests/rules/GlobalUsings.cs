global using Brassfold.Cinderlot.Lib;
global using Brassfold.Cinderlot.Lib.Model;
global using Brassfold.Cinderlot.Lib.Model.Price;
global using Brassfold.Cinderlot.Lib.Model.Workshop;
global using Brassfold.Cinderlot.Lib.Storage;
global using Brassfold.Cinderlot.Lib.Storage.Maps;
global using Brassfold.Cinderlot.Model;
global using Brassfold.Cinderlot.Model.Shared;
global using Msg = Brassfold.Cinderlot.Lib.Remoting.Messages;
