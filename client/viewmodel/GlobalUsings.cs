// Namespaces that view-models and views use. The view project and the tests link this file.
global using Brassfold.Cinderlot.ViewModel;
global using Brassfold.Common.ViewModel;
global using Brassfold.Common.ViewModel.Bindings;
global using Brassfold.Common.ViewModel.Fsm;
