/*
 * Leaves the dashboard page without elements, since its BuildLayout places nothing.
 */
namespace OrvoFootball;

public partial class DashboardTabManager {
    protected internal override void BuildLayout(Layout ui) { }
}
