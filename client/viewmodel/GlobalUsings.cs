// Namespaces that view-models and views use. The projects of the views and the quest editor include this file, and so do the
// tests of these projects and of the view-models.
global using Brassfold.Cinderlot.ViewModel;
global using Brassfold.Common.ViewModel;
global using Brassfold.Common.ViewModel.Bindings;
global using Brassfold.Common.ViewModel.Fsm;
