#pragma once

#include <string>
#include <string_view>

class SceneObject;

// Makes trees of objects from their descriptions in XML, found by path ("UI/Shared/GenericPopup/GenericPopup").
//
//   <Object name="Popup" size="900 600" anchor="center" pos="0 40">
//       <Image sprite="UI/Kit/PanelCream"/>                     a component with its fields
//       <Object name="Text" anchor="fill" margin="40"> ... </Object>
//       <Use template="UI/Shared/Button" name="Close" pos="0 -200">
//           <Button pressed="Close"/>                           overrides fields of the used template's root
//           <At path="Label"> <Label key="OK"/> </At>           and of what is below it
//       </Use>
//   </Object>
//
// Objects take: name, active, pos, euler, scale; widgets, which have a size or an anchor, also size, anchor, pivot,
// margin (left bottom right top, for stretched ones). Anchors are center, left, right, top, bottom, top-left ...,
// fill, fill-x, fill-y, or four numbers.
class Templates {
public:
    // Null when there is no such template. What can't be read in it is reported with file and line and left out.
    static SceneObject* Instantiate(const std::string& path, SceneObject* parent);
    static bool Exists(const std::string& path);
    // Drops what was read before, so that changed files count.
    static void Forget();
};
