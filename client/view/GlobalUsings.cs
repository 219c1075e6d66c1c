// What all views speak of. The view tests link this file.
global using Brassfold.Cinderlot.View;
global using Brassfold.Common.View;
global using Brassfold.Common.View.Bindings;
global using Cinderlot.Engine.Drawing;
global using Cinderlot.Engine.Ui;
