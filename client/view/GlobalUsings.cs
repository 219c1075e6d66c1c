// Namespaces that all views use. The project of the view tests includes this file, too.
global using Brassfold.Cinderlot.View;
global using Brassfold.Common.View;
global using Brassfold.Common.View.Bindings;
global using Cinderlot.Engine.Drawing;
global using Cinderlot.Engine.Ui;
