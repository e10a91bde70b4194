using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lets the camera beside it do what the player sets while he plays.</summary>
public sealed class ViewSettings : Component
{
    MapFollow View => Get<MapFollow>()!;

    protected override void Created()
    {
        SavedPreferences.MouseSensitivityFactorChanged += OnSensitivityChanged;
        SavedPreferences.CameraZoomChanged += OnCameraZoomChanged;
    }

    /// <summary>By now the camera has its own distance.</summary>
    protected override void Started() => OnCameraZoomChanged(SavedPreferences.CameraZoom);

    protected override void Destroyed()
    {
        SavedPreferences.MouseSensitivityFactorChanged -= OnSensitivityChanged;
        SavedPreferences.CameraZoomChanged -= OnCameraZoomChanged;
    }

    void OnSensitivityChanged(float factor) => View.Sensitivity = factor;

    void OnCameraZoomChanged(bool zoomed) =>
        View.CameraDistance(zoomed ? GameVars.CameraSettings.CameraZoomedDistance : GameVars.CameraSettings.CameraDistance);
}
