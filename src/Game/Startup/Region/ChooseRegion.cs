using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The regions in rows, with how far each is.</summary>
public sealed class ChooseRegion : Column
{
    readonly List<ChooseRegionTemplate> regionsList = [];

    /// <summary>Hears of every choice.</summary>
    public Action<Region>? regionSelected;

    public ChooseRegion()
    {
        Gap = 9;
        WhileSeen(() => Localization.OnLocalize += RefreshRegionsText, () => Localization.OnLocalize -= RefreshRegionsText);
    }

    public void SetUp(List<Region> regions, string preselected)
    {
        regionsList.AddRange(regions.Select(region => new ChooseRegionTemplate(region, OnRegionSelect)));
        Children = [.. regionsList];
        if (preselected != "")
            setRegion(preselected);
    }

    public void setRegion(string region)
    {
        if (RowOf(region) is { } row)
            OnRegionSelect(row.region);
    }

    public void OnRegionSelect(Region region)
    {
        regionSelected?.Invoke(region);
        SetSelected(region.region);
    }

    /// <summary>It may lie outside of what is seen of a long list.</summary>
    public void SetSelected(string region)
    {
        regionsList.ForEach(row => row.SetSelected(row.region.region == region));
        if (RowOf(region) is { } selected)
            Above<Scroll>()?.Show(selected);
    }

    public void SetPing(string region, int milliseconds) => RowOf(region)?.SetPing(milliseconds);
    public void SetHidden(Region region) => regionsList.Find(row => row.region == region)?.SetHidden();
    public void SetDisabled(Region region) => regionsList.Find(row => row.region == region)?.SetDisabled();
    public void RefreshRegionsText() => regionsList.ForEach(row => row.RefreshText());

    /// <summary>The nearest that is open; of two the first.</summary>
    public void SetRegionBasedOnPing()
    {
        if (regionsList.OrderBy(row => row.region.unreachable || row.region.status_android != StartProcess.statusActive).ThenBy(row => row.regionPing).FirstOrDefault() is { } nearest)
            OnRegionSelect(nearest.region);
    }

    ChooseRegionTemplate? RowOf(string region) => regionsList.Find(row => row.region.region == region);
}
