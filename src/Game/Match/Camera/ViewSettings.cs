using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lets the camera beside it do what the player sets while he plays.</summary>
public sealed class ViewSettings : Component
{
    /// <summary>The mouse's speed for who has never changed it. The camera is made for that one.</summary>
    const float usual = 0.5f;

    MapFollow View => Get<MapFollow>()!;

    /// <summary>Further out there is only mist, so a match has a limit unless somebody has taken it away.</summary>
    protected override void Created()
    {
        if (!testArenaVars.Without.Contains(nameof(GameVars.wZoomLimit)))
            Add<MatchTerms>().Set(nameof(GameVars.wZoomLimit), true);
        SavedPreferences.MouseSensitivityFactorChanged += OnSensitivityChanged;
        SavedPreferences.CameraZoomChanged += OnCameraZoomChanged;
    }

    /// <summary>By now the camera has its own distance.</summary>
    protected override void Started()
    {
        OnSensitivityChanged(SavedPreferences.MouseSensitivityFactor);
        OnCameraZoomChanged(SavedPreferences.CameraZoom);
    }

    protected override void Destroyed()
    {
        SavedPreferences.MouseSensitivityFactorChanged -= OnSensitivityChanged;
        SavedPreferences.CameraZoomChanged -= OnCameraZoomChanged;
    }

    void OnSensitivityChanged(float factor) => View.Sensitivity = factor / usual;

    /// <summary>From near by, the wheel still leads as far away as from afar.</summary>
    void OnCameraZoomChanged(bool zoomed)
    {
        var settings = GameVars.CameraSettings;
        View.CameraDistance(zoomed ? settings.CameraZoomedDistance : settings.CameraDistance);
        View.SetDistanceMax(MathF.Max(settings.CameraZoomedDistance, settings.CameraDistance));
    }
}
