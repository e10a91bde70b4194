using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The arena's cameras, one of which is on: that of the match, one for each town hall, some to wait with, and one that sees all.</summary>
public sealed class CameraSwitcher : Component
{
    const int CharacterCameraIndex = 0, MainBaseACameraIndex = 1, MainBaseBCameraIndex = 2, introCamerasStart = 3, introCameras = 4, TotalCameraIndex = 7;

    int currentCameraIndex = -1, prevCameraIndex = CharacterCameraIndex;

    // ---- set by the arena, in the order of the numbers above
    public SceneObject[] cameras = [];

    protected override void Created()
    {
        foreach (var camera in cameras)
            camera.SetActive(false);
    }

    public void SwitchToCharacter() => switchToCameraIndex(CharacterCameraIndex);
    public void SwitchToMainbaseA() => switchToCameraIndex(MainBaseACameraIndex);
    public void SwitchToMainbaseB() => switchToCameraIndex(MainBaseBCameraIndex);
    public void SwitchToTotal() => switchToCameraIndex(TotalCameraIndex);
    public void SwitchToPrevious() => switchToCameraIndex(prevCameraIndex);

    /// <summary>Each wait begins with another view of the town.</summary>
    public void SwitchToIntro() => switchToCameraIndex(introCamerasStart + Chance.Range(0, introCameras));

    void switchToCameraIndex(int index)
    {
        if (index == currentCameraIndex)
            return;
        if (currentCameraIndex >= 0)
            cameras[currentCameraIndex].SetActive(false);
        cameras[index].SetActive(true);
        (prevCameraIndex, currentCameraIndex) = (Math.Max(currentCameraIndex, 0), index);
    }
}
