// Namespaces that all views use. The projects of the automatic player, the quest editor, and the tests of both the views and the quest
// editor include this file, too.
global using Brassfold.Cinderlot.View;
global using Brassfold.Common.View;
global using Brassfold.Common.View.Bindings;
global using Cinderlot.Engine.Drawing;
global using Cinderlot.Engine.Ui;
